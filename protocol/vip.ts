/** What a VIP level costs and brings. Any field may be missing. */
export type VipLevel = {
  level: number
  name?: string
  coinPrice?: number
  durationDays?: number
  /** Names of its privileges, in English. */
  features?: string[] | null
  /** The badge. */
  imageUrl?: string
  frameImageUrl?: string
  frameAnimationUrl?: string
  bubbleImageUrl?: string
  carImageUrl?: string
  carAnimationUrl?: string
}

/** What VIPs may hide. A missing switch is off. */
export type VipSetting =
  | 'hideCountry'
  | 'isInvisible'
  | 'hideAge'
  | 'disableFindMe'
  | 'hideOnlineStatus'
  | 'hideReadReceipts'
  | 'hideProfileVisits'
  | 'hideRoleBadges'

export type VipSettings = Partial<Record<VipSetting, boolean>>

export type VipStatus = { isVip?: boolean; level?: number; expiresAt?: string; settings?: VipSettings }

export type VipRoutes = {
  'GET /vip/levels': { data: { levels?: VipLevel[] } }
  'GET /vip/me': { data: VipStatus }
  /** Refused with "INSUFFICIENT_COINS", and `{required, available}`. */
  'POST /vip/buy': { body: { level: number }; data: unknown }
  'POST /vip/gift': { body: { level: number; recipientId: string }; data: unknown }
  /** Gives all switches. */
  'PUT /vip/settings': { body: VipSettings; data: { settings?: VipSettings } }
}
