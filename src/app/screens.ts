import type { NativeStackNavigationOptions } from '@react-navigation/native-stack'
import type { ComponentType } from 'react'
import type { RouteName } from '@/core/pages/routes'
import { LoginScreen } from '@/features/auth/LoginScreen'
import { lazyPage } from './lazyPage'
import { TabNavigator } from './TabNavigator'

type ScreenRow = { component: ComponentType; options?: NativeStackNavigationOptions }

/** One more page for development: every shared widget in all its states. `?gallery` opens it. */
const gallery: { Gallery: ScreenRow } | null =
  process.env.EXPO_PUBLIC_DEV === '1'
    ? { Gallery: { component: lazyPage(async () => (await import('./gallery/GalleryScreen')).GalleryScreen) } }
    : null

/**
 * Every page and how it enters. Pages are loaded when they are first opened:
 * `{ component: lazyPage(async () => (await import('@/features/mall/MallScreen')).MallScreen) }`.
 */
export const screens: Record<RouteName, ScreenRow> = {
  Login: { component: LoginScreen },
  Register: { component: lazyPage(async () => (await import('@/features/auth/RegisterScreen')).RegisterScreen) },
  PhoneEntry: { component: lazyPage(async () => (await import('@/features/auth/PhoneEntryScreen')).PhoneEntryScreen) },
  OTPVerify: { component: lazyPage(async () => (await import('@/features/auth/OTPVerifyScreen')).OTPVerifyScreen) },
  CompleteProfile: {
    component: lazyPage(async () => (await import('@/features/auth/CompleteProfileScreen')).CompleteProfileScreen),
  },
  ResetPassword: {
    component: lazyPage(async () => (await import('@/features/auth/ResetPasswordScreen')).ResetPasswordScreen),
  },
  ChangePassword: {
    component: lazyPage(async () => (await import('@/features/auth/ChangePasswordScreen')).ChangePasswordScreen),
  },
  Banned: { component: lazyPage(async () => (await import('@/features/auth/BannedScreen')).BannedScreen) },
  DeviceBanned: {
    component: lazyPage(async () => (await import('@/features/auth/DeviceBannedScreen')).DeviceBannedScreen),
    options: { gestureEnabled: false },
  },
  MainTabs: { component: TabNavigator },
  CreatePost: {
    component: lazyPage(async () => (await import('@/features/feed/create/CreatePostScreen')).CreatePostScreen),
  },
  Comments: {
    component: lazyPage(async () => (await import('@/features/feed/comments/CommentsScreen')).CommentsScreen),
  },
  Notification: {
    component: lazyPage(
      async () => (await import('@/features/notifications/inbox/NotificationScreen')).NotificationScreen,
    ),
  },
  UserProfile: {
    component: lazyPage(async () => (await import('@/features/profile/UserProfileScreen')).UserProfileScreen),
  },
  EditProfile: {
    component: lazyPage(async () => (await import('@/features/profile/edit/EditProfileScreen')).EditProfileScreen),
  },
  Search: { component: lazyPage(async () => (await import('@/features/search/SearchScreen')).SearchScreen) },
  UserLists: {
    component: lazyPage(async () => (await import('@/features/profile/friends/UserListsScreen')).UserListsScreen),
  },
  Visitors: {
    component: lazyPage(async () => (await import('@/features/profile/friends/VisitorsScreen')).VisitorsScreen),
  },
  ChatDetail: { component: lazyPage(async () => (await import('@/features/chat/ChatDetailScreen')).ChatDetailScreen) },
  Relationship: {
    component: lazyPage(async () => (await import('@/features/relations/pair/RelationshipScreen')).RelationshipScreen),
  },
  FamilyCreate: {
    component: lazyPage(async () => (await import('@/features/family/members/FamilyCreateScreen')).FamilyCreateScreen),
  },
  FamilySquare: {
    component: lazyPage(async () => (await import('@/features/family/square/FamilySquareScreen')).FamilySquareScreen),
  },
  FamilyProfile: {
    component: lazyPage(async () => (await import('@/features/family/page/FamilyProfileScreen')).FamilyProfileScreen),
  },
  FamilyChat: {
    component: lazyPage(async () => (await import('@/features/family/chat/FamilyChatScreen')).FamilyChatScreen),
  },
  Guardian: {
    component: lazyPage(async () => (await import('@/features/relations/guardians/GuardianScreen')).GuardianScreen),
  },
  IntimateSpace: {
    component: lazyPage(
      async () => (await import('@/features/relations/guardians/IntimateSpaceScreen')).IntimateSpaceScreen,
    ),
  },
  CpSettings: {
    component: lazyPage(async () => (await import('@/features/relations/settings/CpSettingsScreen')).CpSettingsScreen),
  },
  Security: {
    component: lazyPage(async () => (await import('@/features/settings/account/SecurityScreen')).SecurityScreen),
  },
  Privacy: { component: lazyPage(async () => (await import('@/features/settings/PrivacyScreen')).PrivacyScreen) },
  Support: {
    component: lazyPage(async () => (await import('@/features/support/tickets/SupportScreen')).SupportScreen),
  },
  SupportChat: {
    component: lazyPage(async () => (await import('@/features/support/chat/SupportChatScreen')).SupportChatScreen),
  },
  SupportHistory: {
    component: lazyPage(
      async () => (await import('@/features/support/history/SupportHistoryScreen')).SupportHistoryScreen,
    ),
  },
  SupportHistoryChat: {
    component: lazyPage(
      async () => (await import('@/features/support/history/SupportHistoryChatScreen')).SupportHistoryChatScreen,
    ),
  },
  HelpCenter: {
    component: lazyPage(async () => (await import('@/features/support/HelpCenterScreen')).HelpCenterScreen),
  },
  SupportStaffChat: {
    component: lazyPage(
      async () => (await import('@/features/staff/console/SupportStaffChatScreen')).SupportStaffChatScreen,
    ),
  },
  About: { component: lazyPage(async () => (await import('@/features/settings/AboutScreen')).AboutScreen) },
  Language: { component: lazyPage(async () => (await import('@/features/settings/LanguageScreen')).LanguageScreen) },
  SystemSettings: {
    component: lazyPage(async () => (await import('@/features/settings/SystemSettingsScreen')).SystemSettingsScreen),
  },
  HomeLayoutSettings: {
    component: lazyPage(
      async () => (await import('@/features/settings/HomeLayoutSettingsScreen')).HomeLayoutSettingsScreen,
    ),
  },
  CurrencySettings: {
    component: lazyPage(
      async () => (await import('@/features/settings/CurrencySettingsScreen')).CurrencySettingsScreen,
    ),
  },
  FriendRequests: {
    component: lazyPage(
      async () => (await import('@/features/profile/friends/FriendRequestsScreen')).FriendRequestsScreen,
    ),
  },
  Settings: { component: lazyPage(async () => (await import('@/features/settings/SettingsScreen')).SettingsScreen) },
  CreateTicket: {
    component: lazyPage(async () => (await import('@/features/support/tickets/CreateTicket')).CreateTicket),
  },
  TicketDetail: {
    component: lazyPage(async () => (await import('@/features/support/tickets/TicketDetailScreen')).TicketDetailScreen),
  },
  CreateRoom: { component: lazyPage(async () => (await import('@/features/home/CreateRoom')).CreateRoom) },
  Mall: { component: lazyPage(async () => (await import('@/features/mall/shop/MallScreen')).MallScreen) },
  RewardCenter: {
    component: lazyPage(async () => (await import('@/features/mall/rewards/RewardCenterScreen')).RewardCenterScreen),
  },
  WebViewScreen: { component: lazyPage(async () => (await import('@/features/settings/WebViewScreen')).WebViewScreen) },
  MusicScreen: {
    component: lazyPage(async () => (await import('@/features/room/media/music/MusicScreen')).MusicScreen),
    options: { animation: 'slide_from_bottom' },
  },
  Recharge: { component: lazyPage(async () => (await import('@/features/wallet/RechargeScreen')).RechargeScreen) },
  Creator: { component: lazyPage(async () => (await import('@/features/creator/apply/CreatorScreen')).CreatorScreen) },
  CreatorHub: {
    component: lazyPage(async () => (await import('@/features/creator/CreatorHubScreen')).CreatorHubScreen),
  },
  StaffHub: { component: lazyPage(async () => (await import('@/features/staff/StaffHubScreen')).StaffHubScreen) },
  TopupHistory: {
    component: lazyPage(async () => (await import('@/features/dealer/CoinTopupHistoryScreen')).CoinTopupHistoryScreen),
  },
  TransferHistory: {
    component: lazyPage(
      async () => (await import('@/features/dealer/ledger/TransferHistoryScreen')).TransferHistoryScreen,
    ),
  },
  CoinDealerIncomingTransfers: {
    component: lazyPage(
      async () =>
        (await import('@/features/dealer/ledger/CoinDealerIncomingTransfersScreen')).CoinDealerIncomingTransfersScreen,
    ),
  },
  DealerProfile: {
    component: lazyPage(async () => (await import('@/features/dealer/DealerProfileScreen')).DealerProfileScreen),
  },
  Diamond: { component: lazyPage(async () => (await import('@/features/wallet/DiamondScreen')).DiamondScreen) },
  VipCenter: { component: lazyPage(async () => (await import('@/features/mall/vip/VipCenterScreen')).VipCenterScreen) },
  UserLevel: {
    component: lazyPage(async () => (await import('@/features/levels/UserLevelScreen')).UserLevelScreen),
  },
  LevelRewards: {
    component: lazyPage(async () => (await import('@/features/levels/LevelRewardsScreen')).LevelRewardsScreen),
  },
  HowToLevelUp: {
    component: lazyPage(async () => (await import('@/features/levels/HowToLevelUpScreen')).HowToLevelUpScreen),
  },
  WithdrawScreen: {
    component: lazyPage(async () => (await import('@/features/wallet/payout/WithdrawScreen')).WithdrawScreen),
  },
  GiftsAll: {
    component: lazyPage(async () => (await import('@/features/profile/page/GiftsAllScreen')).GiftsAllScreen),
  },
  WeeklyStar: {
    component: lazyPage(async () => (await import('@/features/rankings/weekly/WeeklyStarScreen')).WeeklyStarScreen),
  },
  PartySquare: {
    component: lazyPage(async () => (await import('@/features/parties/square/PartySquareScreen')).PartySquareScreen),
  },
  PartyDetail: {
    component: lazyPage(async () => (await import('@/features/parties/square/PartyDetailScreen')).PartyDetailScreen),
  },
  PartyCreate: {
    component: lazyPage(async () => (await import('@/features/parties/create/PartyCreateScreen')).PartyCreateScreen),
  },
  PartyStar: {
    component: lazyPage(async () => (await import('@/features/parties/star/PartyStarScreen')).PartyStarScreen),
  },
  Game: {
    component: lazyPage(async () => (await import('@/features/games/web/GameScreen')).GameScreen),
    options: { animation: 'slide_from_bottom' },
  },
  YuvoBoard: {
    component: lazyPage(async () => (await import('@/features/rankings/board/YuvoBoardScreen')).YuvoBoardScreen),
    options: { animation: 'slide_from_right' },
  },
  Ludo106Lobby: {
    component: lazyPage(async () => (await import('@/features/games/ludo/Ludo106LobbyScreen')).Ludo106LobbyScreen),
    options: { animation: 'slide_from_right' },
  },
  Ludo106Match: {
    component: lazyPage(async () => (await import('@/features/games/ludo/Ludo106MatchScreen')).Ludo106MatchScreen),
    options: { animation: 'fade', gestureEnabled: false },
  },
  Ludo106Game: {
    component: lazyPage(async () => (await import('@/features/games/ludo/Ludo106GameScreen')).Ludo106GameScreen),
    options: { animation: 'fade', gestureEnabled: false },
  },
  Policy: {
    component: lazyPage(async () => (await import('@/features/settings/PolicyScreen')).PolicyScreen),
  },
  RequestHistory: {
    component: lazyPage(
      async () => (await import('@/features/settings/account/RequestHistoryScreen')).RequestHistoryScreen,
    ),
  },
  ...gallery,
}
