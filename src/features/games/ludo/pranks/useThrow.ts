import { useState } from 'react'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { tellLost, watchCoins } from '@/features/wallet/tellLost'
import type { Thrown } from '../l106'
import type { LudoTable } from '../view/createTable'
import type { Reply } from '../view/useRefusals'

const nameOf = ({ toUid, itemId, count }: { toUid: string; itemId: string; count?: number }) =>
  `${count ?? 1} ${itemId} at ${toUid}`

/** Throws something at a player. Null: no answer came, and people are told what the coins say. */
export function useThrow(table: LudoTable): (thing: Thrown, price: number) => Promise<Reply | null> {
  const [awaited] = useState(() => new Map<string, () => void>())
  useSocketEvents({
    'l106:prank': (prank) => {
      if (prank.fromUid === table.controller.getState().myUid) awaited.get(nameOf(prank))?.()
    },
  })
  return (thing, price) => throwOnce(table, awaited, thing, price)
}

/** `awaited`: hears of each thing that flies. */
export async function throwOnce(
  { throwPrank }: Pick<LudoTable, 'throwPrank'>,
  awaited: Map<string, () => void>,
  thing: Thrown,
  price: number,
): Promise<Reply | null> {
  const gone = watchCoins()
  // What everybody sees fly has been paid, whether or not its answer gets lost.
  const flown = new Promise<Reply>((resolve) => {
    awaited.set(nameOf(thing), () => resolve({ ok: true }))
  })
  const reply = await Promise.race([throwPrank(thing), flown])
  if (reply.error === 'ack_timeout') {
    tellLost(gone, price)
    return null
  }
  gone.end(reply.ok ? price : 0)
  return reply
}
