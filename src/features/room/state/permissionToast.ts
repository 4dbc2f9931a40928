import { pushToast } from '@/features/notifications/toasts'
import { i18n } from '@/i18n/i18n'
import { inWords, sentenceFor } from '@/ui/sheets/codeSentences'

/** A refusal in any of the forms in which the server sends one. */
type Refusal = { error?: string; code?: string; message?: string; data?: object }

const codes = ['ERROR_PERMISSION', 'PERMISSION_DENIED']

/** Tells somebody what they may not do, if that is what a refusal is about. False: it says nothing of it. */
export function handleSocketPermissionError({ error, code, message, data }: Refusal): boolean {
  if (!codes.includes(code ?? '') && !codes.includes(error ?? '')) return false
  const said =
    message || (data as { message?: string } | undefined)?.message || (codes.includes(error ?? '') ? undefined : error)
  if (!said) return false
  const title = i18n.t('liveRoom:room.permissionDenied')
  pushToast({ type: 'error', title, message: inWords(said) || sentenceFor('PERMISSION_DENIED') })
  return true
}
