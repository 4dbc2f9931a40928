import { ApiError } from '@protocol/apiError'
import { i18n } from '@/i18n/i18n'
import { inWords } from '@/ui/sheets/codeSentences'

/** What went wrong in the words of whoever refused it, be it the service or the phone service. */
export function failureMessage(error: unknown, fallback: string): string {
  // Those of the language are meant for programmers.
  const said = error instanceof Error && !(error instanceof TypeError) && inWords(error.message)
  if (said) return said
  const isLost = error instanceof ApiError && error.kind !== 'refused'
  return isLost ? i18n.t('alerts.networkError') : fallback
}
