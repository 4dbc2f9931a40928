/*
 * Carries out what players ask for during a game of Ludo. Each call finds the game, checks that
 * the player may do this now, and only then changes anything. Rolls and moves produce a step for
 * `carryOut`, which stops the current timer, tells the table and schedules the next turn. Acting
 * also ends a player's absence, during which the server plays for them.
 */
import { randomInt } from 'node:crypto'
import type { DiceType, LudoPhase } from '@protocol/ludo'
import { ludoEmojis } from '@protocol/rules/ludoEmojis'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import type { Player } from './board'
import { apply, awaitAction, carryOut, drawDie, isDiceType } from './course'
import { activePlayer, move, optionsOf, roll, surrender } from './engine'
import { findGame, type LudoGame, tellTable } from './games'
import { pay } from './money'

function playerIn({ board }: LudoGame, uid: string): Player {
  return board.players.find((player) => player.uid === uid) ?? refuse('NOT_IN_GAME', 'Somebody else plays here.')
}

/** The player, if it is this that they are to do now. */
function awaited(game: LudoGame, uid: string, phase: LudoPhase): Player {
  // The deadline is null while apps still show the last step and once the game is over. So a
  // second tap that arrives right after a roll is refused, even if the turn and phase would fit.
  const player = playerIn(game, uid)
  if (activePlayer(game.board).uid !== uid) refuse('NOT_YOUR_TURN', 'It is somebody else’s turn.')
  if (game.deadline === null || game.board.phase !== phase) refuse('BAD_PHASE', 'This is not what is awaited now.')
  return player
}

/** Whoever acts is back. */
function comeBack(service: Service, game: LudoGame, uid: string): boolean {
  const wasAway = game.away.delete(uid)
  if (wasAway) tellTable(service, game, 'l106:status', { uid, status: 'playing' })
  return wasAway
}

function priceOf({ ludo }: Service['db'], { payDiceLeft }: Player): number {
  // The price rises with the paid dice already used: with 5 at the start and 3 left, the index is
  // 2, the third price. Beyond the list the last price stays; an empty list makes it 0.
  const { payDiceCount, payDicePrices } = ludo.config
  return payDicePrices[Math.min(payDiceCount - payDiceLeft, payDicePrices.length - 1)] ?? 0
}

/**
 * Payment comes after all checks, so a refused roll costs nothing, and before the roll, so that
 * the price is reckoned from the dice left until now.
 */
export function rollDie(service: Service, gameId: string, uid: string, type: DiceType): void {
  const game = findGame(service.db, gameId)
  const player = awaited(game, uid, 'roll')
  if (!isDiceType(type)) refuse('BAD_PARAMS', 'There is no such die.')
  const isPaid = type > 0
  if (isPaid && player.payDiceLeft <= 0) refuse('NO_PAY_DICE_LEFT', 'All paid dice of this game are used.')
  if (isPaid) pay(service, uid, priceOf(service.db, player), 'Paid die')
  comeBack(service, game, uid)
  carryOut(service, game, roll(game.board, drawDie(service.db, uid, type), isPaid))
}

export function movePiece(service: Service, gameId: string, uid: string, pieceId: number, dice: number): void {
  const game = findGame(service.db, gameId)
  awaited(game, uid, 'move')
  // Piece and number must fit together in one option; a number that suits only another piece is
  // refused.
  const isPossible = optionsOf(game.board).some((option) => option.pieceId === pieceId && option.values.includes(dice))
  if (!isPossible) refuse('BAD_MOVE', 'This piece can’t move so.')
  comeBack(service, game, uid)
  carryOut(service, game, move(game.board, pieceId, dice, randomInt))
}

/** From the robot. In one's own turn its time starts anew. */
export function takeOver(service: Service, gameId: string, uid: string): void {
  const game = findGame(service.db, gameId)
  playerIn(game, uid)
  // Whoever wasn't away gets no new time, or repeated calls could prolong a turn without end. With
  // no deadline, the next wait is already scheduled and will find them back.
  if (!comeBack(service, game, uid) || activePlayer(game.board).uid !== uid || game.deadline === null) return
  // The robot's timer has to go first, or it would still act beside the new one.
  game.callOff()
  awaitAction(service, game)
}

/** Asked again, it has already happened. */
export function giveUp(service: Service, gameId: string, uid: string): void {
  const game = findGame(service.db, gameId)
  const { hasSurrendered, rank } = playerIn(game, uid)
  // This comes before the check of the rank, since somebody who gave up can have a place too.
  if (hasSurrendered) return
  if (rank > 0) refuse('NOT_IN_GAME', 'They have finished.')
  // In their own turn the timer waits for them, so `carryOut` must replace it. In somebody else's
  // turn, `apply` leaves that player's timer and deadline alone.
  const isAwaited = activePlayer(game.board).uid === uid && game.deadline !== null
  tellTable(service, game, 'l106:status', { uid, status: 'surrendered' })
  const step = surrender(game.board, uid)
  // Else what comes next comes anyway.
  if (isAwaited) carryOut(service, game, step)
  else apply(service, game, step)
}

export function showEmoji(service: Service, gameId: string, uid: string, emoji: string): void {
  const game = findGame(service.db, gameId)
  playerIn(game, uid)
  if (!ludoEmojis.includes(emoji)) refuse('BAD_PARAMS', 'This emoji isn’t offered.')
  tellTable(service, game, 'l106:emoji', { uid, emoji })
}
