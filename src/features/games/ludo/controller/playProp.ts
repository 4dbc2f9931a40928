import type { LudoGameEvents } from '@protocol/ludo'
import { type BoardPoint, canonicalBaseCenter, canonicalPoint } from '@protocol/rules/ludoBoard'
import { showParts } from '@protocol/rules/ludoTimes'
import { listOf, patchPlayer, playerOf, pointOf } from './parts'
import { EXPLOSION_MS, playKill } from './playKill'
import { addEffect, changePieces, placeOf, type Stage } from './stage'

type Moved = LudoGameEvents['l106:moved']
type Prop = NonNullable<Moved['prop']>

const DOOR_MS = 700

/** What a piece sets off where it has landed. */
export async function playProp(stage: Stage, data: Moved, prop: Prop): Promise<void> {
  const from = canonicalPoint(prop.pos) ?? pointOf(stage.getState(), data, data.to)
  switch (prop.type) {
    case 'missile':
      return playMissile(stage, data, prop, from)
    case 'bomb':
      return playBomb(stage, data, prop, from)
    case 'door':
      return playDoor(stage, data, prop, from)
    case 'dice':
      addEffect(stage, { kind: 'diceProp', at: from }, 1000)
      return stage.sleep(showParts.diceProp)
    case 'ice':
      return playIce(stage, prop, from)
  }
}

async function playMissile(stage: Stage, data: Moved, prop: Prop, from: BoardPoint): Promise<void> {
  const kicks = listOf(prop.kickBacks)
  const [victim] = kicks
  const target = victim ? (placeOf(stage, victim) ?? pointOf(stage.getState(), victim, victim.from)) : null
  addEffect(stage, { kind: 'missile', from, to: target }, 750)
  await stage.sleep(showParts.missile)
  if (!target) return
  addEffect(stage, { kind: 'explosion', at: target, big: true }, EXPLOSION_MS)
  await playKill(stage, data, kicks, true)
}

/** It sends the piece home that steps on it, if the server names no others. */
async function playBomb(stage: Stage, data: Moved, prop: Prop, from: BoardPoint): Promise<void> {
  addEffect(stage, { kind: 'explosion', at: from, big: true }, 800)
  await stage.sleep(showParts.bomb)
  const { uid, pieceId } = data
  const kicks = listOf(prop.kickBacks)
  await playKill(stage, data, kicks.length > 0 ? kicks : [{ uid, pieceId, from: prop.pos }], true)
}

async function playDoor(stage: Stage, data: Moved, prop: Prop, from: BoardPoint): Promise<void> {
  const [inMs, goneMs, outMs, thereMs] = showParts.door
  const exit = prop.doorToPos ?? data.to
  const exitPoint = canonicalPoint(exit)
  addEffect(stage, { kind: 'door', at: from }, DOOR_MS)
  await stage.sleep(inMs)
  changePieces(stage, [data], { hidden: true })
  await stage.sleep(goneMs)
  changePieces(stage, [data], { pos: exit, ms: 0 })
  if (exitPoint) addEffect(stage, { kind: 'door', at: exitPoint }, DOOR_MS)
  await stage.sleep(outMs)
  changePieces(stage, [data], { hidden: false })
  await stage.sleep(thereMs)
  const kicks = listOf(prop.kickBacks)
  if (kicks.length > 0) await playKill(stage, data, kicks)
}

async function playIce(stage: Stage, { iceUid }: Prop, from: BoardPoint): Promise<void> {
  const frozen = playerOf(stage.getState(), iceUid)
  if (!frozen) return
  addEffect(stage, { kind: 'iceFly', from, to: canonicalBaseCenter(frozen.color) }, 800)
  await stage.sleep(showParts.ice)
  stage.set((state) => patchPlayer(state, frozen.uid, { ice: true }))
}
