import { i18n } from '@/i18n/i18n'
import { findMissing, takeNewVersion } from './findMissing'
import { dialog } from './sheets/dialog'

/**
 * A part of the app that is loaded when it is first needed: `loadPart(() => import('./forms/DateSheet'))`.
 * Null when it can't be had, which has then been said.
 */
export async function loadPart<Part>(load: () => Promise<Part>): Promise<Part | null> {
  try {
    return await load()
  } catch (fault) {
    const missing = await findMissing(fault)
    if (!missing?.isReplaced) await dialog.fail(missing?.error ?? fault)
    // Whoever is writing something may want to keep it first.
    else if (await dialog.ask({ title: missing.error.message, yes: i18n.t('buttons.update') })) takeNewVersion()
    return null
  }
}
