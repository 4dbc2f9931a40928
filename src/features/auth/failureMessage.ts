import { ApiError } from '@protocol/apiError'
import { i18n } from '@/i18n/i18n'

/** What went wrong in the words of whoever refused it, be it the service or the phone service. */
export function failureMessage(error: unknown, fallback: string): string {
  if (error instanceof Error && error.message) return error.message
  const isLost = error instanceof ApiError && error.kind !== 'refused'
  return isLost ? i18n.t('alerts.networkError') : fallback
}
