/*
 * Lets somebody who watches a game throw things at one of its players for coins. Payment follows
 * the checks and the table is told last, so a refused throw costs nothing and nobody sees it.
 */
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { findGame, tellTable, watchersOf } from './games'
import { pay } from './money'

/** Nobody throws faster. */
const PAUSE_MS = 300

/** Costs once, however many fly. Whoever only watches may throw too. */
export function throwPrank(
  service: Service,
  uid: string,
  { gameId, toUid, itemId, count }: { gameId: string; toUid: string; itemId: string; count: number },
): void {
  const { db } = service
  const game = findGame(db, gameId)
  if (!watchersOf(service, game).some(({ data }) => data.user._id === uid))
    refuse('NOT_IN_GAME', 'They look elsewhere.')
  const { price, priceTen } =
    db.ludo.config.pranks.find(({ id }) => id === itemId) ?? refuse('BAD_PARAMS', 'There is no such thing.')
  const isAtPlayer = uid !== toUid && game.board.players.some((player) => player.uid === toUid)
  if (!isAtPlayer || (count !== 1 && count !== 10)) refuse('BAD_PARAMS', 'This can’t be thrown so.')
  // Somebody's first throw is measured from 0 and so passes.
  if (Date.now() - (db.ludo.throws.get(uid) ?? 0) < PAUSE_MS) refuse('TOO_FAST', 'One thing after the other.')
  pay(service, uid, count === 10 ? priceTen : price, 'Prank')
  // Set after the payment, so that a lack of coins starts no pause.
  db.ludo.throws.set(uid, Date.now())
  tellTable(service, game, 'l106:prank', { fromUid: uid, toUid, itemId, count })
}
