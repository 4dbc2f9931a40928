import type { AppSettings } from '@protocol/settings'
import { APP_VERSION } from '@/core/config'
import { isRecord, textIn } from '@/core/records'

/** What the service last said, and the two pages it can put in place of the app. */
export type LoadedSettings = {
  settings: AppSettings | null
  isMaintenanceMode: boolean
  isForceUpdate: boolean
}

export const nothingLoaded: LoadedSettings = { settings: null, isMaintenanceMode: false, isForceUpdate: false }

/** Null for an answer without settings, such as a proxy's own page: what was `known` before then stays. */
export function readSettings(answer: unknown, known?: LoadedSettings): LoadedSettings | null {
  const settings = isRecord(answer) ? answer.settings : null
  if (!isRecord(settings) || Object.keys(settings).length === 0) return null

  const general = isRecord(settings.general) ? settings.general : {}
  const appVersion = textIn(general, 'appVersion')
  // Nobody is taken out of a room or a game for it.
  const mayAsk = !known?.settings || known.isForceUpdate || known.isMaintenanceMode
  return {
    settings: {
      ...settings,
      general: {
        ...general,
        // These are drawn as they come, on pages that nothing can replace when they fail.
        maintenanceMessage: textIn(general, 'maintenanceMessage'),
        supportEmail: textIn(general, 'supportEmail'),
        appDownloadLink: textIn(general, 'appDownloadLink'),
      },
    },
    isMaintenanceMode: general.maintenanceMode === true,
    // An older version counts as well: the service names the one app it works with.
    isForceUpdate: mayAsk && appVersion !== undefined && appVersion !== APP_VERSION,
  }
}
