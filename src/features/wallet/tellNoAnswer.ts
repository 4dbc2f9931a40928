import { sessionNumber } from '@/core/session'
import { dialog } from '@/ui/sheets/dialog'
import { refreshWallet } from './wallet'

/**
 * For payments that hold nobody on their page, such as gifts: people hear of it wherever they are, and find their true
 * balance when they look. `session`: the one that has paid.
 */
export async function tellNoAnswer(error: unknown, session: number): Promise<void> {
  await refreshWallet()
  if (session === sessionNumber()) dialog.fail(error, { isNews: true })
}
