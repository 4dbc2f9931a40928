import type { BusinessRole, SessionUser } from '@protocol/auth'
import type { MallItemType } from '@protocol/mall'

/** Rooms minimise themselves for some pages, and going back from there brings them back: which time this was. */
type FromRoom = { _fromRoom?: number }

/** Somebody whose name and picture show before the page has loaded anything. */
type KnownPerson = { userId: string; userName?: string; userAvatar?: string; userFrame?: string | null }

type VerifiedPhone = { phoneNumber: string; dialCode: string; flag?: string }
type PhoneMode = 'signup' | 'resetPassword' | 'bind'

/** What support needs to know about a purchase that failed. */
export type PaymentSupportContext = {
  kind: 'payment'
  code: string
  platform: 'google_play' | 'apple_iap'
  orderId?: string
  productId?: string
  packageId: string
  coins: number
  /** They may have paid, and the coins still come. */
  pending?: boolean
}

/**
 * Every page of the app and what it is opened with.
 * `undefined`: opened without parameters.
 */
export type RouteParams = {
  Login: undefined
  Register: undefined
  PhoneEntry: { mode?: PhoneMode } | undefined
  OTPVerify: VerifiedPhone & {
    mode?: PhoneMode
    /** Who sent the code: "backend" gives a `ticket` too. */
    provider?: 'firebase' | 'backend'
    ticket?: string
    actionUrl?: string
  }
  /** After a verified phone number, after a sign-in elsewhere, or for an account that was never completed. */
  CompleteProfile:
    | VerifiedPhone
    | { mode: 'google' | 'apple'; fullName: string; email: string; photo: string; user?: SessionUser }
    | undefined
  ResetPassword: VerifiedPhone
  ChangePassword: undefined
  Banned: undefined
  DeviceBanned: undefined
  MainTabs: undefined
  CreatePost: undefined
  Comments: { postId: string }
  Notification: ({ tab?: string } & FromRoom) | undefined
  UserProfile: { userId: string; scrollToPost?: string }
  EditProfile: { userId?: string } | undefined
  Search: { query?: string; type?: 'all' | 'users' | 'hashtags' } | undefined
  UserLists: { type: 'friends' | 'following' | 'followers'; userId: string; title?: string } & FromRoom
  Visitors: undefined
  ChatDetail: Omit<KnownPerson, 'userFrame'> & {
    isOnline?: boolean | 'true' | 'false'
    equippedFrameUrl?: string | null
    userVipLevel?: number
    conversationId?: string
    openGiftPanel?: boolean
  } & FromRoom
  Relationship: KnownPerson
  FamilyCreate: undefined
  FamilySquare: undefined
  FamilyProfile: { familyId: string }
  FamilyChat: FromRoom | undefined
  Guardian: Partial<KnownPerson> | undefined
  IntimateSpace: KnownPerson
  CpSettings: undefined
  Security: undefined
  Privacy: undefined
  Support: undefined
  SupportChat: ({ context?: PaymentSupportContext } & FromRoom) | undefined
  SupportHistory: undefined
  SupportHistoryChat: { sessionId: string }
  HelpCenter: undefined
  SupportStaffChat: { sessionId: string }
  About: undefined
  Language: undefined
  SystemSettings: undefined
  HomeLayoutSettings: undefined
  CurrencySettings: undefined
  FriendRequests: FromRoom | undefined
  Settings: undefined
  CreateTicket: { subject?: string } | undefined
  TicketDetail: { id: string }
  CreateRoom: undefined
  /** `type` tells where it begins. */
  Mall: ({ inventoryOnly?: boolean; type?: MallItemType | 'specialId' } & FromRoom) | undefined
  RewardCenter: undefined
  WebViewScreen: { url: string; title?: string }
  MusicScreen: undefined
  Recharge: FromRoom | undefined
  Creator: undefined
  CreatorHub: { businessRoles?: readonly BusinessRole[]; agencyInfo?: Record<string, unknown> } | undefined
  StaffHub: ({ tab?: string } & FromRoom) | undefined
  TopupHistory: undefined
  TransferHistory: { seller?: boolean } | undefined
  CoinDealerIncomingTransfers: undefined
  DealerProfile: { dealerId: string }
  Diamond: undefined
  VipCenter: undefined
  UserLevel: undefined
  LevelRewards: {
    track: 'wealth' | 'annualWealth' | 'charming'
    category: 'car' | 'frame' | 'colorId'
    title: string
    currentLevel?: number
  }
  HowToLevelUp: { track: 'wealth' | 'charming' }
  WithdrawScreen: { role: 'broadcaster' | 'agency_owner' | 'agency_assistant'; withdrawableAmount: number }
  GiftsAll: { userId: string; type: 'gifts' | 'cars' }
  WeeklyStar: undefined
  PartySquare: { tab?: 'live' | 'upcoming' | 'subscribed' | 'mine' } | undefined
  PartyDetail: { partyId: string }
  PartyCreate: undefined
  PartyStar: undefined
  Game: { gameUrl?: string; title?: string; asTab?: boolean } | undefined
  YuvoBoard: undefined
  Ludo106Lobby: { mode?: number; players?: number; fee?: number } | undefined
  Ludo106Match: { ticketId: string; mode: number; players: number; fee: number }
  /** With the `snapshot` that the start of the game came with, the board shows at once. */
  Ludo106Game: { gameId: string; snapshot?: unknown }
  Policy: { type: 'about' | 'terms' | 'privacy' | 'faqs' }
  RequestHistory: undefined
}

export type RouteName = keyof RouteParams

/** Pages that open without parameters too. */
export type PlainRouteName = {
  [Name in RouteName]: undefined extends RouteParams[Name] ? Name : never
}[RouteName]

/** What `go` takes behind the route's name. */
export type RouteArgs<Name extends RouteName> = undefined extends RouteParams[Name]
  ? [params?: RouteParams[Name]]
  : [params: RouteParams[Name]]
