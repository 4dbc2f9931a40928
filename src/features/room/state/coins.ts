/*
 * Keeps the own coins in the room's state. They come from two sides, the wallet news and the
 * answer to `refreshBalance`, and whichever arrives last sets the number.
 */
import { AppEvents } from '@/core/buses'
import { call } from '@/core/call'
import { isRecord } from '@/core/records'
import { addRoomState, useRoom } from '../session/useRoom'
import { visit } from '../session/visit'

declare module '../session/useRoom' {
  interface RoomState {
    /** The own coins, as last heard. */
    coinBalance: number
  }
}
// The declaration above is for the types only; this gives the field its value.
addRoomState({ coinBalance: 0 })

AppEvents.on('wallet_updated', (news) => {
  const { yuvoCoins, wallets } = news ?? {}
  // The direct field goes first, even when it is 0. The wallets are read only when it is missing.
  const coins = yuvoCoins ?? (isRecord(wallets) ? wallets.yuvoCoins : undefined)
  if (typeof coins === 'number') useRoom.setState({ coinBalance: coins })
})

/** Keeps the present number when there is no answer. */
export async function refreshBalance(): Promise<void> {
  const { signal } = visit
  const answer = await call('GET /auth/me').catch(() => null)
  const coins = answer?.user?.wallets?.yuvoCoins
  if (coins !== undefined && !signal.aborted) useRoom.setState({ coinBalance: coins })
}
