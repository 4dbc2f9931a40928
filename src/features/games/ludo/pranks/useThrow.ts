import { ApiError } from '@protocol/apiError'
import { useState } from 'react'
import { isUnsure, type Payer, payOnce, usePayer } from '@/core/calls/payOnce'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { refreshWallet } from '@/features/wallet/wallet'
import { isOffline, type Thrown } from '../l106'
import type { LudoTable } from '../view/createTable'
import type { Reply } from '../view/useRefusals'

/** What somebody throws is meant for this moment. It is long enough for a second try. */
const PATIENCE_MS = 15_000

const nameOf = ({ toUid, itemId, count }: { toUid: string; itemId: string; count?: number }) =>
  `${count ?? 1} ${itemId} at ${toUid}`

/** Throws something at a player, and pays for it once however often the line breaks. Null: they have left the table. */
export function useThrow(table: LudoTable): (thing: Thrown) => Promise<Reply | null> {
  const payer = usePayer('coins', refreshWallet)
  const [awaited] = useState(() => new Map<string, () => void>())
  useSocketEvents({
    'l106:prank': (prank) => {
      if (prank.fromUid === table.controller.getState().myUid) awaited.get(nameOf(prank))?.()
    },
  })
  return async (thing) => {
    const reply = await throwOnce(table, payer, awaited, thing)
    return payer.isGone ? null : reply
  }
}

/** `awaited`: hears of each thing that flies. */
export async function throwOnce(
  { controller, throwPrank }: Pick<LudoTable, 'controller' | 'throwPrank'>,
  payer: Payer,
  awaited: Map<string, () => void>,
  thing: Thrown,
): Promise<Reply> {
  const { gameId, myUid } = controller.getState()
  const what = `${nameOf(thing)} in ${gameId}`
  let isRepeat = isUnsure(what)
  let isSeen = false
  // What everybody sees fly has been paid, whether or not its answer gets lost.
  const flown = new Promise<Reply>((resolve) => {
    awaited.set(nameOf(thing), () => {
      isSeen = true
      resolve({ ok: true })
    })
  })
  try {
    const reply = await payOnce({ what, payer, patienceMs: PATIENCE_MS }, async (requestId) => {
      const answer = await Promise.race([throwPrank({ ...thing, requestId }), flown])
      const isOpen = answer.error === 'ack_timeout' || (isRepeat && isOffline(answer.error))
      if (!isOpen) return answer
      isRepeat = true
      throw new ApiError('timeout', '')
    })
    // The others saw it while the line was down.
    if (reply.ok && isRepeat && !isSeen) controller.showPrank({ gameId, fromUid: myUid, ...thing })
    return reply
  } catch {
    return { ok: false, error: 'TIMEOUT' }
  }
}
