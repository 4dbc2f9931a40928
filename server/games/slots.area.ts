/*
 * Runs the slot machines on the server: an app sends its bet, and the answer already holds reels,
 * win and new balance. Each spin passes the casino check, then those of bet and balance, before
 * anything is drawn. A win that the operator has planned takes the place of chance for one spin,
 * and waits in memory until then.
 */
import { randomInt } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import { checkCasino } from '../core/gamesAccess'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { notePlayed } from '../wallet/notePlayed'
import { settle } from '../wallet/settle'
import { payOf, pays, reel, reelsFor } from './reels'
import { machines, type SampleGame } from './sampleGames'
import { tellWin } from './tellWin'

const bets = [10, 50, 100, 500, 1000]
/** From here on everybody hears of it. */
const GREAT_WIN = 5000
/** When the last reel stands. */
const SPIN_MS = 2600

/** Machines with three reels: one request draws, takes the bet and pays. */
export const area: Area = (service) => {
  const { clock, control, db, route } = service
  /** What somebody's next spin brings, as the operator wants it. */
  const planned = new Map<string, number>()

  function findMachine(gameId: string, user: SessionUser): SampleGame {
    checkCasino(db, user)
    return machines.find((game) => game.gameId === gameId) ?? refuse('NO_GAME', 'No such machine.', 404)
  }
  const balanceOf = ({ wallets }: SessionUser) => wallets?.yuvoCoins ?? 0

  // A plan is used up by the next spin, whatever its bet. The win is paid as planned and the reels
  // only come near it: 5000 on a bet of 100 is worth 50, so they show the picture that pays 40. A
  // plan of 0 counts too, and shows a loss.
  function spin({ _id }: SessionUser, bet: number) {
    const wanted = planned.get(_id)
    planned.delete(_id)
    if (wanted !== undefined) return { reels: reelsFor(wanted / bet), win: wanted }
    const reels = [0, 1, 2].map(() => reel[randomInt(reel.length)] ?? 0)
    return { reels, win: payOf(reels) * bet }
  }

  route('GET /games/:gameId/machine', ({ params, user }) => {
    // Called for its refusals; what it finds is not needed here.
    findMachine(params.gameId, user)
    return { bets, pays, balance: balanceOf(user) }
  })
  route('POST /games/:gameId/spins', ({ params, body: { bet }, user }) => {
    const machine = findMachine(params.gameId, user)
    if (!bets.includes(bet)) refuse('BAD_BET', 'This machine takes other bets.')
    if (balanceOf(user) < bet) refuse('INSUFFICIENT_BALANCE', 'Not enough coins.')
    const { reels, win } = spin(user, bet)
    // Bet and win are booked as one difference: 100 with a win of 800 adds 700. When both are
    // equal there is nothing to move, but the spin is still noted below.
    if (win !== bet) settle(service, user._id, win - bet, machine.label, `Bet ${bet}, win ${win}`)
    notePlayed(service, user._id, { kind: 'spin', gameName: machine.label, bet, win })
    // Nobody may hear of it before they have seen it.
    if (win >= GREAT_WIN) clock.at(clock.now() + SPIN_MS, () => tellWin(service, user, machine, win))
    return { reels, win, balance: balanceOf(user) }
  })

  control.add({
    area: 'Games',
    label: 'Next spin wins',
    fields: () => ({ coins: 5000 }),
    runFor({ _id }, { coins }) {
      planned.set(_id, coins)
    },
  })
}
