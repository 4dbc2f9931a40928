import type { Ludo106Kick, LudoGameEvents } from '@protocol/ludo'
import { numberOf } from '@/core/records'
import type { Ludo106State } from '../ludoState'
import { listOf, type PieceRef, patchPieces, patchPlayer, pieceOf, playerOf } from './parts'

/** `at`: when it came, by this phone's clock. */
export type LudoEvent = {
  [Name in keyof LudoGameEvents]: { ev: Name; data: LudoGameEvents[Name]; at: number }
}[keyof LudoGameEvents]

/** How the table stands once an event has been played, or skipped. */
export function settle(state: Ludo106State, event: LudoEvent): Ludo106State {
  switch (event.ev) {
    case 'l106:turn':
      return onTurn(state, event.data, event.at)
    case 'l106:rolled':
      return onRolled(state, event.data)
    case 'l106:moved':
      return onMoved(state, event.data)
    case 'l106:status':
      return patchPlayer(state, event.data.uid, { status: event.data.status })
    case 'l106:ice':
      return patchPlayer(state, event.data.uid, { ice: Boolean(event.data.ice) })
    case 'l106:rank':
      return onRank(state, event.data)
    case 'l106:over':
      return onOver(state, event.data)
  }
}

function onTurn(state: Ludo106State, data: LudoGameEvents['l106:turn'], at: number): Ludo106State {
  const { uid, phase, timeLeftMs, options, rolls } = data
  if (!uid) return state
  const left = Math.max(0, numberOf(timeLeftMs))
  const others = state.players.filter((player) => player.uid !== uid && player.rolls.length > 0)
  const cleared = others.reduce((next, other) => patchPlayer(next, other.uid, { rolls: [] }), state)
  const { dice } = state
  return {
    ...patchPlayer(cleared, uid, { rolls: listOf(rolls) }),
    turn: { uid, phase, deadline: at + left, totalMs: Math.max(1000, left), options: listOf(options) },
    dice:
      dice.uid === uid
        ? { ...dice, rolling: dice.rolling && phase === 'roll' }
        : { ...dice, uid, value: 0, rolling: false },
  }
}

/** Whoever has acted has nothing left to choose, until the server tells what comes next. */
export const spendOptions = (state: Ludo106State, uid: string): Ludo106State =>
  state.turn?.uid === uid && !state.turn.isSpent
    ? { ...state, turn: { ...state.turn, options: [], isSpent: true } }
    : state

function onRolled(state: Ludo106State, data: LudoGameEvents['l106:rolled']): Ludo106State {
  const { uid, latest, values, skip, rolls, payDiceLeft } = data
  const player = playerOf(state, uid)
  if (!player) return state
  const value = numberOf(latest) || numberOf(listOf(values).at(-1))
  const { sixTick, skipTick } = state.dice
  return {
    ...patchPlayer(spendOptions(state, uid), uid, {
      rolls: listOf(rolls),
      payDiceLeft: payDiceLeft ?? player.payDiceLeft ?? 0,
    }),
    dice: {
      uid,
      value,
      rolling: false,
      sixTick: sixTick + Number(value === 6 && !skip),
      skipTick: skipTick + Number(Boolean(skip)),
    },
  }
}

const isSame = (one: PieceRef, other: PieceRef) => one.uid === other.uid && one.pieceId === other.pieceId

/** For whom it counts: the bomb that sends one's own piece home is no capture. */
export function countKicks(state: Ludo106State, mover: string, kicks: readonly Ludo106Kick[]): Ludo106State {
  const captured = kicks.filter(({ uid }) => uid !== mover)
  if (captured.length === 0) return state
  const players = state.players.map((player) => {
    const { uid, kickNum = 0, kickedNum = 0 } = player
    if (uid === mover) return { ...player, kickNum: kickNum + captured.length }
    const lost = captured.filter((kick) => kick.uid === uid).length
    return lost > 0 ? { ...player, kickedNum: kickedNum + lost } : player
  })
  return { ...state, players }
}

function onMoved(state: Ludo106State, data: LudoGameEvents['l106:moved']): Ludo106State {
  const { uid, to, kickBacks, prop, rolls } = data
  if (!pieceOf(state, data)) return state
  const kicks = [...listOf(kickBacks), ...listOf(prop?.kickBacks)]
  // Those at home already have flown there before everybody's eyes, and have been counted then.
  const away = kicks.filter((kick) => pieceOf(state, kick)?.pos)
  const exit = prop?.type === 'door' ? prop.doorToPos : undefined
  const pos = kicks.some((kick) => isSame(kick, data)) ? 0 : (exit ?? to)

  let next = countKicks(spendOptions(state, uid), uid, away)
  next = patchPieces(next, away, { pos: 0, ms: 0, moving: false, hidden: false })
  const { moving, hidden, pos: now } = pieceOf(next, data) ?? {}
  if (moving || hidden || now !== pos) next = patchPieces(next, [data], { pos, ms: 0, moving: false, hidden: false })
  next = patchPlayer(next, uid, { rolls: listOf(rolls) })
  return prop?.type === 'ice' && prop.iceUid ? patchPlayer(next, prop.iceUid, { ice: true }) : next
}

function onRank(state: Ludo106State, { uid, rank, reward }: LudoGameEvents['l106:rank']): Ludo106State {
  const next = patchPlayer(state, uid, { rank, reward })
  const isMine = uid === state.myUid && playerOf(state, uid)
  return isMine && !state.over ? { ...next, myFinish: { rank, reward: reward ?? 0 } } : next
}

function onOver(state: Ludo106State, data: LudoGameEvents['l106:over']): Ludo106State {
  // A message without its result says nothing.
  if (!Array.isArray(data.items)) return state
  const items = listOf(data.items)
  const placed = items.reduce<Ludo106State>((next, { uid, rank, reward, kickNum, kickedNum }) => {
    return patchPlayer(next, uid, { rank, reward, kickNum, kickedNum, rolls: [] })
  }, state)
  return { ...placed, over: items, turn: null, myFinish: null }
}
