import { ApiError } from '@protocol/apiError'
import { inWords } from '@/ui/sheets/codeSentences'
import { dialog } from '@/ui/sheets/dialog'
import type { FailureTexts } from '@/ui/sheets/failureText'
import type { Arrival } from '@/ui/sheets/notice'

/** What an action has done. The staff's pages are Turkish in every language. */
export const staffDone = (message: string, arrival?: Arrival): Promise<void> =>
  dialog.tell({ title: 'Tamam', message, tone: 'success', ...arrival })

/** How failures are told here. */
export const staffFailure = {
  title: 'Hata',
  icon: 'alert-circle-outline',
  fallback: 'İşlem başarısız',
  withCode: false,
} as const

/** Why an action has failed: in the server's words, if it has any. The app's own are meant for whom it is about. */
export function staffFailed(error: unknown, { texts, ...options }: FailureTexts & Arrival = {}): Promise<void> {
  const { error: code = '', message = '' } = error instanceof ApiError ? error : {}
  return dialog.fail(error, { ...staffFailure, ...options, texts: { [code]: inWords(message), ...texts } })
}
