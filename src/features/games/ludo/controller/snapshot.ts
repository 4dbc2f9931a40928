import type { Ludo106Player, Ludo106Snapshot } from '@protocol/ludo'
import { rotationFor } from '@protocol/rules/ludoBoard'
import { numberOf } from '@/core/records'
import type { Ludo106Piece, Ludo106State, LudoDice, LudoTurn } from '../ludoState'
import { listOf, pieceKey } from './parts'

/** Entered in the middle of a turn, its timer shows how much of this has passed. */
const FULL_TURN_MS = 8000

/** The table as the server describes it. What only plays on this phone goes on. */
export function fromSnapshot(state: Ludo106State, snapshot: Ludo106Snapshot, now: number): Ludo106State {
  const { gameId, mode, playerCount, fee, prize, rankShares, props, myUid, pranks } = snapshot
  const players = listOf(snapshot.players)
  const myColor = players.find(({ uid }) => uid === myUid)?.color ?? null
  return {
    ...state,
    ready: true,
    gameId,
    mode,
    playerCount,
    fee,
    prize,
    rankShares: listOf(rankShares),
    props: listOf(props),
    myUid,
    myColor,
    rot: rotationFor(myColor),
    players: [...players]
      .sort((one, other) => one.seat - other.seat)
      .map(({ pieces: _, ...player }) => ({ ...player, rolls: listOf(player.rolls), reward: undefined })),
    pieces: players.flatMap(piecesOf),
    turn: turnOf(snapshot, now),
    dice: diceOf(snapshot),
    effects: [],
    prankItems: pranks ?? state.prankItems,
    over: gameId === state.gameId ? state.over : null,
    myFinish: null,
  }
}

const piecesOf = ({ uid, color, pieces }: Ludo106Player): Ludo106Piece[] =>
  listOf(pieces).map(({ id, pos }) => ({
    key: pieceKey({ uid, pieceId: id }),
    uid,
    color,
    id,
    pos,
    ms: 0,
    moving: false,
    hidden: false,
  }))

function turnOf({ turn }: Ludo106Snapshot, now: number): LudoTurn | null {
  if (!turn) return null
  const left = Math.max(0, numberOf(turn.timeLeftMs))
  const { uid, phase, options } = turn
  return { uid, phase, deadline: now + left, totalMs: Math.max(FULL_TURN_MS, left), options: listOf(options) }
}

function diceOf({ players, turn }: Ludo106Snapshot): LudoDice {
  const rolls = turn?.phase === 'move' ? listOf(players).find(({ uid }) => uid === turn.uid)?.rolls : []
  return { uid: turn?.uid ?? null, value: numberOf(listOf(rolls).at(-1)), rolling: false, sixTick: 0, skipTick: 0 }
}
