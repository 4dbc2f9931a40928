import { ApiError } from '@protocol/apiError'
import { textIn } from '@/core/records'
import { i18n } from '@/i18n/i18n'
import { inWords, ownSentenceFor } from '@/ui/sheets/codeSentences'
import { dialog } from '@/ui/sheets/dialog'

/** What went wrong: in the app's words where it has some, else in those of whoever refused, service or phone service. */
export function failureMessage(error: unknown, fallback: string): string {
  const known = ownSentenceFor(textIn(error, 'error') ?? textIn(error, 'code') ?? '')
  if (known) return known
  // Those of the language are meant for programmers.
  const said = error instanceof Error && !(error instanceof TypeError) && inWords(error.message)
  if (said) return said
  const isLost = error instanceof ApiError && error.kind !== 'refused'
  return isLost ? i18n.t('alerts.networkError') : fallback
}

/** As a notice. Words of the phone service, which `dialog.fail` doesn't know, count too. */
export const tellCodeFailure = (error: unknown, title: string, fallback: string): Promise<void> =>
  dialog.fail(error, { title, fallback: failureMessage(error, fallback), withCode: false })
