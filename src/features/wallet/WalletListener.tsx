import { useResync } from '@/core/useResync'
import { useSocketEvents } from '@/core/useSocketEvents'
import { hearOfWallet, refreshWallet } from './wallet'

/** Keeps the own balances true: by the server's notices, and after every break by a fresh read. */
export function WalletListener() {
  useSocketEvents({ wallet_updated: hearOfWallet })
  useResync((reason) => reason === 'connect' && refreshWallet())
  return null
}
