import type { VipSetting, VipSettings } from '../vip'

/** From which VIP level on people may hide what. */
export const vipSwitches: Record<VipSetting, number> = {
  hideCountry: 3,
  isInvisible: 4,
  hideAge: 5,
  disableFindMe: 5,
  hideOnlineStatus: 5,
  hideReadReceipts: 5,
  hideProfileVisits: 5,
  hideRoleBadges: 5,
}

/** Of all that somebody has switched on or off, what their level allows. */
export const allowedAt = (level: number, settings: VipSettings): VipSettings =>
  Object.fromEntries(
    Object.entries(settings).filter(([name]) => level >= (vipSwitches[name as VipSetting] ?? Infinity)),
  )
