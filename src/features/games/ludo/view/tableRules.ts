import type { Ludo106Config } from '@protocol/ludo'
import type { DiceValue } from '@protocol/rules/ludoBoard'
import { listOf, pieceKey, playerOf } from '../controller/parts'
import type { Ludo106State, LudoPlayer, LudoTurn } from '../ludoState'

export const isLive = ({ ready, over }: Ludo106State): boolean => ready && !over

/** Neither placed nor out of the game. */
export const isInPlay = (player: LudoPlayer | undefined): boolean =>
  player !== undefined && player.status !== 'surrendered' && !player.rank

/** The user still plays here. */
export const isPlaying = (state: Ludo106State): boolean => isLive(state) && isInPlay(playerOf(state, state.myUid))

/** Also who has lost, or has all their pieces at home. */
export const isAtTable = (state: Ludo106State): boolean => isLive(state) && playerOf(state, state.myUid) !== undefined

export const isWatching = (state: Ludo106State): boolean => state.ready && !playerOf(state, state.myUid)

/** A robot plays for the user. */
export const hasRobot = (state: Ludo106State): boolean =>
  isPlaying(state) && playerOf(state, state.myUid)?.status === 'robot'

/** It is the user's turn, from its first roll to its last move. */
export const isAwaited = (state: Ludo106State): boolean =>
  state.turn?.uid === state.myUid && isPlaying(state) && !hasRobot(state)

/** What the user is to do; null while others are, or while the table still plays what has happened. */
export function myTurn(state: Ludo106State): LudoTurn | null {
  const { busy, dice, myUid, turn } = state
  return turn?.uid === myUid && !turn.isSpent && !busy && !dice.rolling && isPlaying(state) ? turn : null
}

const isDie = (value: number): value is DiceValue => [1, 2, 3, 4, 5, 6].includes(value)

/** The pieces that may move, by their keys, and with which values. */
export function choicesOf(turn: LudoTurn | null): ReadonlyMap<string, readonly DiceValue[]> {
  const options = turn?.phase === 'move' ? turn.options : []
  const choices = options.map(({ pieceId, values }) => {
    const dice = [...new Set(listOf(values).map(Number))].filter(isDie).sort()
    return [pieceKey({ uid: turn?.uid ?? '', pieceId }), dice] as const
  })
  return new Map(choices.filter(([, dice]) => dice.length > 0))
}

/** Paid dice that the user may still roll. */
export const paidDiceLeft = (state: Ludo106State): number =>
  isPlaying(state) ? (playerOf(state, state.myUid)?.payDiceLeft ?? 0) : 0

/** Of the next one, with so many left. Null: none is offered, nor before its price is known. */
export function paidDicePrice(config: Ludo106Config | null, left: number): number | null {
  const { payDicePrices } = config ?? {}
  const payDiceCount = config?.payDiceCount ?? 5
  if (!config || payDiceCount <= 0 || left <= 0) return null
  const prices = listOf(payDicePrices)
  return prices[Math.max(0, Math.min(payDiceCount - left, prices.length - 1))] ?? 0
}
