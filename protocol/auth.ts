export type BusinessRole = 'broadcaster' | 'coindealer' | 'coindealer_seller' | 'agency_owner' | 'agency_assistant'

export type Wallet = { yuvoCoins?: number; diamonds?: number }

/**
 * The signed-in user as the server sent it. Stored whole, with fields nobody here reads,
 * so a reader treats every field as possibly missing.
 */
export type SessionUser = {
  _id: string
  playerId?: string | number
  displayId?: string | number
  specialId?: { value?: string; expiresAt?: string }
  username?: string
  fullName?: string
  email?: string
  phoneNumber?: string

  profilePicture?: string
  bio?: string
  gender?: string
  dateOfBirth?: string
  age?: number
  /** The user's country. Without it the profile counts as incomplete. */
  location?: string
  profileCompleted?: boolean
  pendingNickname?: string
  nextNicknameChangeAt?: string
  pendingProfilePictureAt?: string
  isOnline?: boolean

  isBanned?: boolean
  /** The device is banned, not only the account. */
  isAdvancedBanned?: boolean
  banReason?: string
  /** Missing means for ever. */
  banExpiresAt?: string
  micBanned?: boolean

  gamesEnabled?: boolean
  role?: string
  moderatorPermissions?: string[]
  businessRoles?: BusinessRole[]
  agencyInfo?: Record<string, unknown>
  canDeviceBan?: boolean
  roomSecurity?: { enabled?: boolean }
  maxBanDays?: number

  vip?: { level?: number; isVip?: boolean; levelDetails?: { imageUrl?: string } }
  vipLevel?: number
  vipBadgeUrl?: string
  vipLevelDetails?: { imageUrl?: string }
  levelInfo?: { wealthLevel?: number; charmingLevel?: number }
  equippedFrameUrl?: string

  followerCount?: number
  followingCount?: number
  friendCount?: number
  profileVisitorCount?: number
  profileVisitors?: unknown[]

  wallets?: Wallet
  /** Ids of the users this user follows. */
  following?: string[]
}

export type Tokens = { accessToken: string; refreshToken?: string }

export type SignIn = { tokens: Tokens; user: SessionUser; isNewUser?: boolean }

export type AuthRoutes = {
  'POST /auth/login': { body: { emailOrPhone: string; password: string; deviceId: string }; data: SignIn }
  'POST /auth/refresh': { body: { refreshToken: string; deviceId?: string }; data: Tokens }
  'GET /auth/me': { data: { user: SessionUser } }
  'POST /auth/logout': { body: { fcmToken?: string }; data: undefined }
}
