import { highestLevel } from '@protocol/rules/highestLevel'
import type { AppSettings } from '@protocol/settings'
import { useAppSettings } from '@/core/appSettings'
import { useSessionUser } from '@/core/session'
import { device } from '@/platform/device'

export const IS_IOS = device.info.platform === 'ios'

/** On iPhones some pages show less: while the store's rules ask for it, or until somebody has reached a level. */
export function useIosHide(): boolean {
  const { settings } = useAppSettings()
  const level = useSessionUser((user) => user && highestLevel(user))
  return IS_IOS && isHidden(settings?.features, level)
}

/** `level` is null while it isn't known. */
export function isHidden(features: AppSettings['features'], level: number | null): boolean {
  if (features?.iosComplianceMode !== false) return true
  if (features.iosLevelGateMode !== true) return false
  const { iosUnlockLevel } = features
  return level === null || level < (typeof iosUnlockLevel === 'number' ? iosUnlockLevel : 5)
}
