import { useState } from 'react'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { sessionNumber } from '@/core/session'
import { tellNoAnswer } from '@/features/wallet/tellNoAnswer'
import { refusalOf } from '@/ui/sheets/failureText'
import type { Thrown } from '../l106'
import type { LudoTable } from '../view/createTable'
import type { Reply } from '../view/useRefusals'

const nameOf = ({ toUid, itemId, count }: { toUid: string; itemId: string; count?: number }) =>
  `${count ?? 1} ${itemId} at ${toUid}`

/** Throws something at a player. Null: no answer came, and people hear so wherever they are. */
export function useThrow(table: LudoTable): (thing: Thrown) => Promise<Reply | null> {
  const [awaited] = useState(() => new Map<string, () => void>())
  useSocketEvents({
    'l106:prank': (prank) => {
      if (prank.fromUid === table.controller.getState().myUid) awaited.get(nameOf(prank))?.()
    },
  })
  return (thing) => throwOnce(table, awaited, thing)
}

/** `awaited`: hears of each thing that flies. */
export async function throwOnce(
  { throwPrank }: Pick<LudoTable, 'throwPrank'>,
  awaited: Map<string, () => void>,
  thing: Thrown,
): Promise<Reply | null> {
  const session = sessionNumber()
  // What everybody sees fly has been paid, whether or not its answer gets lost.
  const flown = new Promise<Reply>((resolve) => {
    awaited.set(nameOf(thing), () => resolve({ ok: true }))
  })
  const reply = await Promise.race([throwPrank(thing), flown])
  if (reply.error !== 'ack_timeout') return reply
  tellNoAnswer(refusalOf(reply), session)
  return null
}
