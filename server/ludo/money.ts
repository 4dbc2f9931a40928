import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { notePlayed } from '../wallet/notePlayed'
import { settle } from '../wallet/settle'
import type { Player } from './board'
import { type LudoGame, rewardOf } from './games'

/** As both histories call it. */
const NAME = 'Yuvo Ludo'

/** Comes last, after all checks. */
export function pay(service: Service, userId: string, coins: number, what: string): void {
  const { yuvoCoins = 0 } = service.db.people.get(userId)?.wallets ?? {}
  if (yuvoCoins < coins) refuse('INSUFFICIENT_BALANCE', 'Not enough coins.')
  if (coins > 0) settle(service, userId, -coins, NAME, what)
}

export function payBack(service: Service, userId: string, coins: number, what: string): void {
  if (coins > 0) settle(service, userId, coins, NAME, what)
}

/** Somebody has their place, and gets what it brings: once, for nobody is placed twice. */
export function payPrize(service: Service, game: LudoGame, player: Player): void {
  const { db } = service
  const { uid } = player
  if (!db.people.has(uid)) return
  const win = rewardOf(game, player)
  payBack(service, uid, win, 'Prize')
  if (db.crowd.has(uid)) return
  notePlayed(service, uid, {
    kind: 'table',
    gameName: NAME,
    bet: game.fee,
    win,
    free: game.fee === 0,
    info: [{ k: 'players', v: game.board.players.length }],
  })
}
