import type { LudoGameEvents } from '@protocol/ludo'
import { isFinishPos } from '@protocol/rules/ludoBoard'
import { STEP_MS, walkOf } from '@protocol/rules/ludoTimes'
import { playSound } from '../sound/ludoSound'
import { listOf, pieceOf, pointOf } from './parts'
import { playKill } from './playKill'
import { playProp } from './playProp'
import { spendOptions } from './settle'
import { addEffect, changePieces, type Stage } from './stage'

type Moved = LudoGameEvents['l106:moved']

/** The way of a piece, whom it captures, and what it sets off. */
export async function playMoved(stage: Stage, data: Moved): Promise<void> {
  if (!pieceOf(stage.getState(), data)) return
  stage.set((state) => spendOptions(state, data.uid))
  await walk(stage, data)
  const kicks = listOf(data.kickBacks)
  if (kicks.length > 0) await playKill(stage, data, kicks)
  if (data.prop) await playProp(stage, data, data.prop)
}

async function walk(stage: Stage, data: Moved): Promise<void> {
  const { from, to, win } = data
  const start = pieceOf(stage.getState(), data)?.pos
  if (start === to) return
  if (start !== from) changePieces(stage, [data], { pos: from, ms: 0 })
  // It was put there, and has no way to go.
  if (from === to) return

  const path = walkOf(data)
  for (const pos of path) {
    changePieces(stage, [data], { pos, ms: STEP_MS, moving: true })
    playSound('move')
    await stage.sleep(STEP_MS)
  }
  changePieces(stage, [data], { moving: false })

  const end = path.at(-1) ?? to
  if (!isFinishPos(end)) return
  addEffect(stage, { kind: 'sparkle', at: pointOf(stage.getState(), data, end) }, 1100)
  if (win) playSound('win')
}
