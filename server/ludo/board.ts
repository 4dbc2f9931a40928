import type { LudoMode, LudoPhase, LudoProp } from '@protocol/ludo'
import type { BoardPos, LudoColor } from '@protocol/rules/ludoBoard'
import type { Rules } from './rules'

export type Player = {
  uid: string
  color: LudoColor
  pieces: readonly BoardPos[]
  /** Rolled and not yet used. */
  rolls: readonly number[]
  payDiceLeft: number
  kickNum: number
  kickedNum: number
  /** It melts with the first turn after the one they miss, so that people see why it is missed. */
  ice?: 'frozen' | 'missed'
  /** Their place; 0 while they play. */
  rank: number
  hasSurrendered: boolean
}

export type Board = {
  mode: LudoMode
  rules: Rules
  props: readonly LudoProp[]
  /** In the order of their turns. */
  players: readonly Player[]
  /** Whose turn it is, by their place in `players`. */
  turn: number
  phase: LudoPhase
  /** In a row. */
  sixes: number
}
