import type { Answer } from '@protocol/agencies'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { contractErrorMessage } from './contracts'

/** Says why a contract or an agency couldn't be changed: in words of our own, else the server's, else these. */
export function contractFailed(error: unknown, fallback = i18n.t('alerts.failedRespond')): Promise<void> {
  const message = contractErrorMessage(error)
  if (!message) return dialog.fail(error, { fallback })
  return dialog.tell({ title: i18n.t('status.error'), message, tone: 'error' })
}

/** After the answer to somebody who wanted another contract. */
export function tellContractAnswer(title: string, answer: Answer): void {
  const isAccepted = answer === 'accept'
  dialog.tell({
    title,
    message: i18n.t(`screens:agencyContract.${isAccepted ? 'changeAccepted' : 'changeRejected'}`),
    tone: isAccepted ? 'success' : 'info',
  })
}
