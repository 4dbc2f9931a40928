import type { NativeStackNavigationOptions } from '@react-navigation/native-stack'
import type { ComponentType } from 'react'
import type { RouteName } from '@/core/pages/routes'
import { LoginScreen } from '@/features/auth/LoginScreen'
import { lazyPage } from './lazyPage'
import { TabNavigator } from './TabNavigator'

/** One more page for development: every shared widget in all its states. `?gallery` opens it. */
const gallery: { Gallery: ComponentType } | null =
  process.env.EXPO_PUBLIC_DEV === '1'
    ? { Gallery: lazyPage(async () => (await import('./gallery/GalleryScreen')).GalleryScreen) }
    : null

/** Every page. Each is loaded when it is first opened. */
export const screens: Record<RouteName, ComponentType> = {
  Login: LoginScreen,
  Register: lazyPage(async () => (await import('@/features/auth/RegisterScreen')).RegisterScreen),
  PhoneEntry: lazyPage(async () => (await import('@/features/auth/PhoneEntryScreen')).PhoneEntryScreen),
  OTPVerify: lazyPage(async () => (await import('@/features/auth/OTPVerifyScreen')).OTPVerifyScreen),
  CompleteProfile: lazyPage(async () => (await import('@/features/auth/CompleteProfileScreen')).CompleteProfileScreen),
  ResetPassword: lazyPage(async () => (await import('@/features/auth/ResetPasswordScreen')).ResetPasswordScreen),
  ChangePassword: lazyPage(async () => (await import('@/features/auth/ChangePasswordScreen')).ChangePasswordScreen),
  Banned: lazyPage(async () => (await import('@/features/auth/BannedScreen')).BannedScreen),
  DeviceBanned: lazyPage(async () => (await import('@/features/auth/DeviceBannedScreen')).DeviceBannedScreen),
  MainTabs: TabNavigator,
  CreatePost: lazyPage(async () => (await import('@/features/feed/create/CreatePostScreen')).CreatePostScreen),
  Comments: lazyPage(async () => (await import('@/features/feed/comments/CommentsScreen')).CommentsScreen),
  Notification: lazyPage(
    async () => (await import('@/features/notifications/inbox/NotificationScreen')).NotificationScreen,
  ),
  UserProfile: lazyPage(async () => (await import('@/features/profile/UserProfileScreen')).UserProfileScreen),
  EditProfile: lazyPage(async () => (await import('@/features/profile/edit/EditProfileScreen')).EditProfileScreen),
  Search: lazyPage(async () => (await import('@/features/search/SearchScreen')).SearchScreen),
  UserLists: lazyPage(async () => (await import('@/features/profile/friends/UserListsScreen')).UserListsScreen),
  Visitors: lazyPage(async () => (await import('@/features/profile/friends/VisitorsScreen')).VisitorsScreen),
  ChatDetail: lazyPage(async () => (await import('@/features/chat/ChatDetailScreen')).ChatDetailScreen),
  Relationship: lazyPage(async () => (await import('@/features/relations/pair/RelationshipScreen')).RelationshipScreen),
  FamilyCreate: lazyPage(async () => (await import('@/features/family/members/FamilyCreateScreen')).FamilyCreateScreen),
  FamilySquare: lazyPage(async () => (await import('@/features/family/square/FamilySquareScreen')).FamilySquareScreen),
  FamilyProfile: lazyPage(async () => (await import('@/features/family/page/FamilyProfileScreen')).FamilyProfileScreen),
  FamilyChat: lazyPage(async () => (await import('@/features/family/chat/FamilyChatScreen')).FamilyChatScreen),
  Guardian: lazyPage(async () => (await import('@/features/relations/guardians/GuardianScreen')).GuardianScreen),
  IntimateSpace: lazyPage(
    async () => (await import('@/features/relations/guardians/IntimateSpaceScreen')).IntimateSpaceScreen,
  ),
  CpSettings: lazyPage(async () => (await import('@/features/relations/settings/CpSettingsScreen')).CpSettingsScreen),
  Security: lazyPage(async () => (await import('@/features/settings/account/SecurityScreen')).SecurityScreen),
  Privacy: lazyPage(async () => (await import('@/features/settings/PrivacyScreen')).PrivacyScreen),
  Support: lazyPage(async () => (await import('@/features/support/tickets/SupportScreen')).SupportScreen),
  SupportChat: lazyPage(async () => (await import('@/features/support/chat/SupportChatScreen')).SupportChatScreen),
  SupportHistory: lazyPage(
    async () => (await import('@/features/support/history/SupportHistoryScreen')).SupportHistoryScreen,
  ),
  SupportHistoryChat: lazyPage(
    async () => (await import('@/features/support/history/SupportHistoryChatScreen')).SupportHistoryChatScreen,
  ),
  HelpCenter: lazyPage(async () => (await import('@/features/support/HelpCenterScreen')).HelpCenterScreen),
  SupportStaffChat: lazyPage(
    async () => (await import('@/features/staff/console/SupportStaffChatScreen')).SupportStaffChatScreen,
  ),
  About: lazyPage(async () => (await import('@/features/settings/AboutScreen')).AboutScreen),
  Language: lazyPage(async () => (await import('@/features/settings/LanguageScreen')).LanguageScreen),
  SystemSettings: lazyPage(async () => (await import('@/features/settings/SystemSettingsScreen')).SystemSettingsScreen),
  HomeLayoutSettings: lazyPage(
    async () => (await import('@/features/settings/HomeLayoutSettingsScreen')).HomeLayoutSettingsScreen,
  ),
  CurrencySettings: lazyPage(
    async () => (await import('@/features/settings/CurrencySettingsScreen')).CurrencySettingsScreen,
  ),
  FriendRequests: lazyPage(
    async () => (await import('@/features/profile/friends/FriendRequestsScreen')).FriendRequestsScreen,
  ),
  Settings: lazyPage(async () => (await import('@/features/settings/SettingsScreen')).SettingsScreen),
  CreateTicket: lazyPage(async () => (await import('@/features/support/tickets/CreateTicket')).CreateTicket),
  TicketDetail: lazyPage(
    async () => (await import('@/features/support/tickets/TicketDetailScreen')).TicketDetailScreen,
  ),
  CreateRoom: lazyPage(async () => (await import('@/features/home/CreateRoom')).CreateRoom),
  Mall: lazyPage(async () => (await import('@/features/mall/shop/MallScreen')).MallScreen),
  RewardCenter: lazyPage(async () => (await import('@/features/mall/rewards/RewardCenterScreen')).RewardCenterScreen),
  WebViewScreen: lazyPage(async () => (await import('@/features/settings/WebViewScreen')).WebViewScreen),
  MusicScreen: lazyPage(async () => (await import('@/features/room/media/music/MusicScreen')).MusicScreen),
  Recharge: lazyPage(async () => (await import('@/features/wallet/RechargeScreen')).RechargeScreen),
  Creator: lazyPage(async () => (await import('@/features/creator/apply/CreatorScreen')).CreatorScreen),
  CreatorHub: lazyPage(async () => (await import('@/features/creator/CreatorHubScreen')).CreatorHubScreen),
  StaffHub: lazyPage(async () => (await import('@/features/staff/StaffHubScreen')).StaffHubScreen),
  TopupHistory: lazyPage(async () => (await import('@/features/dealer/CoinTopupHistoryScreen')).CoinTopupHistoryScreen),
  TransferHistory: lazyPage(
    async () => (await import('@/features/dealer/ledger/TransferHistoryScreen')).TransferHistoryScreen,
  ),
  CoinDealerIncomingTransfers: lazyPage(
    async () =>
      (await import('@/features/dealer/ledger/CoinDealerIncomingTransfersScreen')).CoinDealerIncomingTransfersScreen,
  ),
  DealerProfile: lazyPage(async () => (await import('@/features/dealer/DealerProfileScreen')).DealerProfileScreen),
  Diamond: lazyPage(async () => (await import('@/features/wallet/DiamondScreen')).DiamondScreen),
  VipCenter: lazyPage(async () => (await import('@/features/mall/vip/VipCenterScreen')).VipCenterScreen),
  UserLevel: lazyPage(async () => (await import('@/features/levels/UserLevelScreen')).UserLevelScreen),
  LevelRewards: lazyPage(async () => (await import('@/features/levels/LevelRewardsScreen')).LevelRewardsScreen),
  HowToLevelUp: lazyPage(async () => (await import('@/features/levels/HowToLevelUpScreen')).HowToLevelUpScreen),
  WithdrawScreen: lazyPage(async () => (await import('@/features/wallet/payout/WithdrawScreen')).WithdrawScreen),
  GiftsAll: lazyPage(async () => (await import('@/features/profile/page/GiftsAllScreen')).GiftsAllScreen),
  WeeklyStar: lazyPage(async () => (await import('@/features/rankings/weekly/WeeklyStarScreen')).WeeklyStarScreen),
  PartySquare: lazyPage(async () => (await import('@/features/parties/square/PartySquareScreen')).PartySquareScreen),
  PartyDetail: lazyPage(async () => (await import('@/features/parties/square/PartyDetailScreen')).PartyDetailScreen),
  PartyCreate: lazyPage(async () => (await import('@/features/parties/create/PartyCreateScreen')).PartyCreateScreen),
  PartyStar: lazyPage(async () => (await import('@/features/parties/star/PartyStarScreen')).PartyStarScreen),
  Game: lazyPage(async () => (await import('@/features/games/web/GameScreen')).GameScreen),
  YuvoBoard: lazyPage(async () => (await import('@/features/rankings/board/YuvoBoardScreen')).YuvoBoardScreen),
  Ludo106Lobby: lazyPage(async () => (await import('@/features/games/ludo/Ludo106LobbyScreen')).Ludo106LobbyScreen),
  Ludo106Match: lazyPage(async () => (await import('@/features/games/ludo/Ludo106MatchScreen')).Ludo106MatchScreen),
  Ludo106Game: lazyPage(async () => (await import('@/features/games/ludo/Ludo106GameScreen')).Ludo106GameScreen),
  Policy: lazyPage(async () => (await import('@/features/settings/PolicyScreen')).PolicyScreen),
  RequestHistory: lazyPage(
    async () => (await import('@/features/settings/account/RequestHistoryScreen')).RequestHistoryScreen,
  ),
  ...gallery,
}

/** How a page comes in that doesn't do it like the others. */
export const screenOptions: Partial<Record<RouteName, NativeStackNavigationOptions>> = {
  DeviceBanned: { gestureEnabled: false },
  MusicScreen: { animation: 'slide_from_bottom' },
  Game: { animation: 'slide_from_bottom' },
  YuvoBoard: { animation: 'slide_from_right' },
  Ludo106Lobby: { animation: 'slide_from_right' },
  Ludo106Match: { animation: 'fade', gestureEnabled: false },
  Ludo106Game: { animation: 'fade', gestureEnabled: false },
}
