import { sessionNumber } from '@/core/session'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { failureText } from '@/ui/sheets/failureText'
import { refreshWallet } from './wallet'

/**
 * For payments that hold nobody on their page, such as gifts: people hear of it wherever they are, and find their true
 * balance when they look. `session`: the one that has paid. `title`: what it was for, since they may be busy with
 * something else by then.
 */
export async function tellNoAnswer(error: unknown, session: number, title = i18n.t('messages.error')): Promise<void> {
  await refreshWallet()
  if (session !== sessionNumber()) return
  dialog.tell({ title, message: failureText(error), tone: 'error', isNews: true })
}
