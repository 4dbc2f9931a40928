import type { LudoServerEvents } from '@protocol/ludo'
import type { Ludo106PrankFlight } from '../ludoState'
import { playerOf } from './parts'
import { type Stage, showFor } from './stage'

/** Milliseconds. A thrown thing's way, what it leaves behind, and the time between ten of them. */
export const PRANK_FLY_MS = 600
export const PRANK_HIT_MS = 700
export const PRANK_GAP_MS = 120
const BURST = 10
/** At once. */
const MAX_PRANKS = 40

const EMOJI_MS = 2600
const EMOJI_LENGTH = 16

/** Takes the place of their last one. */
export function showEmoji(stage: Stage, { uid, emoji }: LudoServerEvents['l106:emoji']): void {
  if (!uid || !emoji) return
  stage.set((state) => ({ ...state, emojis: state.emojis.filter((it) => it.uid !== uid) }))
  showFor(stage, 'emojis', { uid, emoji: String(emoji).slice(0, EMOJI_LENGTH) }, EMOJI_MS)
}

/** One thing, or ten of them, thrown at somebody. */
export function showPrank(stage: Stage, { fromUid, toUid, itemId, count }: LudoServerEvents['l106:prank']): void {
  const state = stage.getState()
  if (!itemId || !playerOf(state, toUid)) return
  const thrown = { fromUid: playerOf(state, fromUid)?.uid ?? null, toUid, itemId }
  const isBurst = count === BURST
  for (let i = 0; i < (isBurst ? BURST : 1); i++) {
    stage.later(i * PRANK_GAP_MS, () => fly(stage, { ...thrown, label: isBurst && i === 0 }))
  }
}

function fly(stage: Stage, prank: Omit<Ludo106PrankFlight, 'id'>): void {
  if (stage.getState().pranks.length >= MAX_PRANKS) return
  // The label stays until the last of the ten has hit.
  const labelMs = prank.label ? (BURST - 1) * PRANK_GAP_MS : 0
  showFor(stage, 'pranks', prank, PRANK_FLY_MS + PRANK_HIT_MS + labelMs)
  stage.later(PRANK_FLY_MS, () =>
    stage.set((state) => {
      const hits = (state.prankHits[prank.toUid] ?? 0) + 1
      return { ...state, prankHits: { ...state.prankHits, [prank.toUid]: hits } }
    }),
  )
}
