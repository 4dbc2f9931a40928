import type { VipLevel, VipSetting, VipStatus } from '@protocol/vip'
import { numberOf } from '@/core/records'
import { msOf } from '@/core/times'
import type { IconName } from '@/ui/Icon'

/** Shown until the server's own list has come. Nothing is bought at these prices. */
export const FALLBACK_VIP_LEVELS: readonly VipLevel[] = [1, 2, 3, 4, 5].map((level) => ({
  level,
  name: `VIP ${level}`,
  coinPrice: level * 40_000,
  durationDays: 30,
  features: [],
}))

/** The lowest five. */
export const vipTabs = (levels: readonly VipLevel[]): readonly VipLevel[] =>
  [...(levels.length > 0 ? levels : FALLBACK_VIP_LEVELS)].sort((a, b) => a.level - b.level).slice(0, 5)

/** Where the page stands: at the level that was chosen, else at the one which the server names first. */
export function shownLevel(levels: readonly VipLevel[], chosen: number): VipLevel {
  const tabs = vipTabs(levels)
  const found = tabs.find(({ level }) => level === chosen) ?? tabs.find(({ level }) => level === levels[0]?.level)
  return found ?? tabs[0] ?? { level: chosen }
}

/** The level that somebody has now: 0 without one, also after its end. */
export const activeVipLevel = ({ isVip, level, expiresAt }: VipStatus, now: number): number =>
  isVip === true && msOf(expiresAt) > now ? numberOf(level) : 0

/** The signs of what VIPs may hide, in the order of the sheet. */
export const VIP_PRIVACY_SETTINGS: Record<VipSetting, IconName> = {
  hideCountry: 'earth-outline',
  isInvisible: 'eye-off-outline',
  hideAge: 'calendar-clear-outline',
  disableFindMe: 'search-outline',
  hideOnlineStatus: 'radio-button-off-outline',
  hideReadReceipts: 'checkmark-done-outline',
  hideProfileVisits: 'eye-off-outline',
  hideRoleBadges: 'ribbon-outline',
}
