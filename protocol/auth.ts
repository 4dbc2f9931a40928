import type { VipSettings } from './vip'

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
  /** When they signed up. */
  createdAt?: string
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
  equippedFrameUrl?: string | null
  equippedCarUrl?: string | null
  equippedCarAnimationUrl?: string | null
  equippedMicWaveUrl?: string | null
  /** Hidden people go by this number. */
  hiddenId?: string | number
  vipSettings?: VipSettings
  /** How the name is drawn. Only "legendary" has a drawing. */
  equippedNickEffect?: string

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

/** What proves a phone number: our own token, or that of the phone service. */
export type PhoneProof = { phoneToken: string } | { idToken: string }

export type OtpPurpose = 'register' | 'reset' | 'link'

/** Signed up with a verified phone number. */
export type NewAccount = PhoneProof & {
  username: string
  password: string
  fullName: string
  gender: string
  /** ISO text in UTC. */
  dateOfBirth: string
  location: string
  country: string
  phoneNumber: string
  /** Address of a default picture. */
  profilePicture?: string
  deviceId: string
}

/** Signed up with an e-mail address. The phone number is as typed, and proven by nothing. */
export type NewEmailAccount = {
  username: string
  fullName: string
  email: string
  phoneNumber?: string
  password: string
  acceptedTerms: true
  deviceId: string
}

export type ProfileChange = Partial<{
  fullName: string
  username: string
  gender: string
  /** ISO text; null for none. */
  dateOfBirth: string | null
  /** The same under two names: sign-ups send the first, the editor the second. */
  country: string
  location: string
  bio: string
  profileCompleted: boolean
}>

export type DefaultPicture = { url: string; filename: string; name?: string }

export type AuthRoutes = {
  'POST /auth/login': { body: { emailOrPhone: string; password: string; deviceId: string }; data: SignIn }
  'POST /auth/google': { body: { idToken: string; deviceId: string }; data: SignIn }
  'POST /auth/apple': { body: { identityToken: string; fullName?: string; deviceId: string }; data: SignIn }
  'POST /auth/register': { body: NewAccount | NewEmailAccount; data: SignIn }
  /** The one answer that lies under `tokens`, not `data`. */
  'POST /auth/refresh': { body: { refreshToken: string; deviceId?: string }; data: Tokens }
  'GET /auth/me': { data: { user: SessionUser } }
  'POST /auth/logout': { body: { fcmToken?: string }; data: undefined }

  'POST /auth/phone/otp/send': {
    body: { phone: string; purpose: OtpPurpose }
    data: { ticket: string; actionUrl?: string }
  }
  'POST /auth/phone/otp/resend': { body: { ticket: string }; data: undefined }
  'POST /auth/phone/otp/verify': { body: { ticket: string; code: string }; data: { phoneToken: string } }

  'POST /auth/forgot-password': { body: PhoneProof & { newPassword: string }; data: Partial<SignIn> }
  'POST /auth/change-password': {
    body: { currentPassword: string; newPassword: string; confirmPassword: string }
    data: undefined
  }
  'POST /auth/change-phone': { body: PhoneProof; data: { user?: SessionUser } }
  /** Refused with "GOOGLE_ACCOUNT_TAKEN" or "ALREADY_LINKED". New tokens come only now and then. */
  'POST /auth/link-google': { body: { idToken: string }; data: { user?: SessionUser; tokens?: Partial<Tokens> } }
  'PUT /auth/profile': { body: ProfileChange; data: { user: SessionUser; nicknamePending?: boolean } }
  'GET /auth/profile/default-images': { data: { categories: Record<string, DefaultPicture[]> } }
  'PUT /auth/profile/picture/default': { body: { imageFilename: string }; data: { user?: SessionUser } }
  /** A form: "cropX", "cropY", "cropW", "cropH" where the picture is cut, then "profileImage". */
  'POST /auth/profile/picture/upload': { data: { user?: SessionUser; pendingApproval?: boolean } }

  'POST /notifications/register-token': {
    body: { token: string; deviceInfo: { platform: string; model: string } }
    data: unknown
  }
}
