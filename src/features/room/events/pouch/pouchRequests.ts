import { ApiError } from '@protocol/apiError'
import type { NewPouch, PouchPreset } from '@protocol/pouches'
import { payment } from '@/core/calls/payOnce'
import { askBare } from '@/features/visit/line/askBare'
import { askOnce } from '@/features/visit/line/askOnce'
import { isOnline } from '@/features/visit/line/isOnline'
import { keepRoomEvents } from '@/features/visit/line/roomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { refusalOf } from '@/ui/sheets/failureText'
import { moveCard, resyncPouches, settleGrab } from './pouchChanges'
import { readPresets } from './pouchChoice'

const PATIENCE_MS = 5000

/** Takes over the pouches that the server still has for us. What fails changes nothing. */
export async function refreshPouches(): Promise<void> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const { signal } = visit
  if (!roomId || signal.aborted) return
  const handOver = keepRoomEvents()
  const answer = await askBare('pouch:list', { roomId }, PATIENCE_MS)
  const events = handOver()
  if (signal.aborted || answer === 'none' || answer?.ok !== true) return
  useRoom.setState((room) => resyncPouches(room, answer.pouches, events))
}

/** Opens the pouch on the card. */
export async function grabPouch(): Promise<void> {
  const { pouchCard } = useRoom.getState()
  const { signal } = visit
  if (pouchCard?.step !== 'ready' && pouchCard?.step !== 'unanswered') return
  if (!isOnline()) return
  const pouchId = pouchCard.pouch.id
  useRoom.setState((room) => moveCard(room, pouchId, { step: 'opening' }))
  const answer = await askOnce('pouch:grab', { pouchId }).catch(() => 'none' as const)
  if (signal.aborted) return
  if (answer === 'none') {
    useRoom.setState((room) => moveCard(room, pouchId, { step: 'unanswered' }))
    return
  }
  useRoom.setState((room) => settleGrab(room, pouchId, answer))
  // It may have been a server's hiccup: what can still be had comes back.
  if (!useRoom.getState().collectedPouches.includes(pouchId)) refreshPouches()
}

/** Nothing usable is an empty list. */
export async function loadPresets(): Promise<readonly PouchPreset[]> {
  const answer = await askBare('pouch:presets', {}, PATIENCE_MS)
  return answer !== 'none' && answer?.ok === true ? readPresets(answer.presets) : []
}

/** Only `ok: true` says that it is there. */
export async function sendPouch(pouch: NewPouch): Promise<void> {
  const answer = await askBare('pouch:create', pouch, payment.timeoutMs)
  if (answer === 'none') throw new ApiError('network', '', { error: 'NO_ANSWER' })
  const refusal = answer?.ok === true ? null : refusalOf({ ...answer, ok: false })
  if (refusal) throw refusal
}
