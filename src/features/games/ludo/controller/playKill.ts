import type { Ludo106Kick } from '@protocol/ludo'
import { KILL_RETURN_MS, showParts } from '@protocol/rules/ludoTimes'
import { playSound } from '../sound/ludoSound'
import { type PieceRef, patchPieces, pointOf } from './parts'
import { countKicks } from './settle'
import { addEffect, changePieces, placeOf, type Stage } from './stage'

export const EXPLOSION_MS = 700
const FACE_MS = 2300

/** Pieces fly home. `isQuiet`: without an explosion, for there was one. */
export async function playKill(stage: Stage, mover: PieceRef, kicks: readonly Ludo106Kick[], isQuiet = false) {
  const place = placeOf(stage, mover)
  if (place && !isQuiet) addEffect(stage, { kind: 'explosion', at: place, big: false }, EXPLOSION_MS)
  playSound('kill')
  changePieces(stage, kicks, { pos: 0, ms: KILL_RETURN_MS, moving: true })
  await stage.sleep(KILL_RETURN_MS)
  stage.set((state) => countKicks(patchPieces(state, kicks, { moving: false }), mover.uid, kicks))

  for (const kick of kicks) {
    addEffect(stage, { kind: 'emoji', face: 'cry', at: pointOf(stage.getState(), kick, 0) }, FACE_MS)
  }
  const winner = placeOf(stage, mover)
  if (winner && kicks.some(({ uid }) => uid !== mover.uid)) {
    addEffect(stage, { kind: 'emoji', face: 'laugh', at: winner }, FACE_MS)
  }
  await stage.sleep(showParts.afterCapture)
}
