import { useEffect } from 'react'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { useResync } from '@/core/useResync'
import { coinStore } from '@/platform/store/coinStore'
import { restorePendingPurchases } from './buyCoins'
import { hearOfWallet, refreshWallet } from './wallet'

/**
 * Keeps the own balances true: by the server's notices, and after every break by a fresh read. Whoever paid and got
 * nothing gets their coins, wherever they are.
 */
export function WalletListener() {
  useSocketEvents({ wallet_updated: hearOfWallet })
  useResync((reason) => {
    // Whoever is signed in hears of the connection next.
    if (reason === 'start') return
    // A store may take its time, and the balance doesn't wait for it.
    restorePendingPurchases()
    return reason !== 'foreground' && refreshWallet()
  })
  useEffect(() => coinStore.onPaid(restorePendingPurchases), [])
  return null
}
