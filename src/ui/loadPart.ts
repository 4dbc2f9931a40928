import { ApiError } from '@protocol/apiError'
import { i18n } from '@/i18n/i18n'
import { dialog } from './sheets/dialog'

/**
 * A part of the app that is loaded when it is first needed: `loadPart(() => import('./forms/DateSheet'))`.
 * Null when it can't be had, which has then been said.
 */
export async function loadPart<Part>(load: () => Promise<Part>): Promise<Part | null> {
  try {
    return await load()
  } catch (error) {
    // In a browser, parts lie in files of their own, which need a network. Other faults are the app's own.
    const isOffline = error instanceof Error && error.name === 'AsyncRequireError'
    await dialog.fail(isOffline ? new ApiError('network', i18n.t('alerts.networkError')) : error)
    return null
  }
}
