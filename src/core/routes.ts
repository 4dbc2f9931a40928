/**
 * Every page of the app and what it is opened with.
 * `undefined`: opened without parameters.
 */
export type RouteParams = {
  Login: undefined
  Register: undefined
  PhoneEntry: undefined
  OTPVerify: undefined
  CompleteProfile: undefined
  ResetPassword: undefined
  ChangePassword: undefined
  Banned: undefined
  DeviceBanned: undefined
  MainTabs: undefined
  CreatePost: undefined
  Comments: { postId: string }
  Notification: { tab?: string } | undefined
  UserProfile: { userId: string }
  EditProfile: undefined
  Search: undefined
  UserLists: undefined
  Visitors: undefined
  ChatDetail: undefined
  Relationship: undefined
  FamilyCreate: undefined
  FamilySquare: undefined
  FamilyProfile: undefined
  FamilyChat: undefined
  Guardian: undefined
  IntimateSpace: undefined
  CpSettings: undefined
  Security: undefined
  Privacy: undefined
  Support: undefined
  SupportChat: undefined
  SupportHistory: undefined
  SupportHistoryChat: undefined
  HelpCenter: undefined
  SupportStaffChat: { sessionId: string }
  About: undefined
  Language: undefined
  SystemSettings: undefined
  HomeLayoutSettings: undefined
  CurrencySettings: undefined
  FriendRequests: undefined
  Settings: undefined
  CreateTicket: undefined
  TicketDetail: undefined
  CreateRoom: undefined
  Mall: { inventoryOnly?: boolean } | undefined
  RewardCenter: undefined
  WebViewScreen: { url: string; title?: string }
  MusicScreen: undefined
  Recharge: undefined
  Creator: undefined
  CreatorHub: undefined
  StaffHub: undefined
  TopupHistory: undefined
  TransferHistory: undefined
  CoinDealerIncomingTransfers: undefined
  DealerProfile: undefined
  Diamond: undefined
  VipCenter: undefined
  UserLevel: undefined
  LevelRewards: undefined
  HowToLevelUp: undefined
  WithdrawScreen: undefined
  GiftsAll: undefined
  WeeklyStar: undefined
  PartySquare: undefined
  PartyDetail: { partyId: string }
  PartyCreate: undefined
  PartyStar: undefined
  Game: undefined
  YuvoBoard: undefined
  Ludo106Lobby: undefined
  Ludo106Match: undefined
  Ludo106Game: undefined
  Policy: undefined
  RequestHistory: undefined
}

export type RouteName = keyof RouteParams

/** What `go` takes behind the route's name. */
export type RouteArgs<Name extends RouteName> = undefined extends RouteParams[Name]
  ? [params?: RouteParams[Name]]
  : [params: RouteParams[Name]]
