import { ApiError } from '@protocol/apiError'
import { i18n } from '@/i18n/i18n'

type Missing = {
  error: ApiError
  /** A newer version of the app has taken the place of this one. Its parts come with it, and not one by one. */
  isReplaced: boolean
}

/**
 * Why a part of the app isn't there. In a browser, parts lie in files of their own, which need a network, and which go
 * when a newer version comes. Null for other faults: they are the app's own.
 */
export async function findMissing(fault: unknown): Promise<Missing | null> {
  if (!(fault instanceof Error && fault.name === 'AsyncRequireError')) return null
  const { request } = fault as { request?: string }
  const answer = request ? await fetch(request).catch(() => null) : null
  return answer?.status === 404
    ? { error: new ApiError('refused', i18n.t('components:forceUpdate.message')), isReplaced: true }
    : { error: new ApiError('network', i18n.t('alerts.networkError')), isReplaced: false }
}

/** Only browsers miss parts. */
export const takeNewVersion = () => globalThis.location.reload()
