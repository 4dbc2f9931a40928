import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { BeanSource, WalletTransaction } from '@protocol/wallet'
import { createHook } from '../core/hook'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import { agencyOwnedBy, agencyRunBy } from '../people/agencies'
import { moneyWords } from './moneyWords'

declare module '../core/db' {
  interface Db {
    /** In dollars, by person. Coins and diamonds lie in the accounts themselves. */
    beans: Map<string, number>
    /** By person, the newest first. */
    transactions: Map<string, WalletTransaction[]>
  }
}

/** What is added to a person's balances; below zero it is taken. `agencyBeans` lie in the purse of the agency they own. */
export type Change = { coins?: number; diamonds?: number; beans?: number; agencyBeans?: number }

export type HistoryRow = Partial<Omit<WalletTransaction, 'type'>> & { type: string }

const moves = createHook<{ service: Service; user: SessionUser; change: Change; type: string }>()

/** `onMove(service, listener)`: after each change of a balance. */
export const onMove = moves.on

export const beansOf = ({ db }: Pick<Service, 'db'>, userId: string): number => db.beans.get(userId) ?? 0

/** As a change of the purse that somebody pays from. */
export const beansIn = (source: BeanSource, beans: number): Change =>
  source === 'agency' ? { agencyBeans: beans } : { beans }

/**
 * Sums of decimals carry noise behind their fifteenth digit, and "all of it" has to leave nothing. Small parts of a bean
 * are no noise: amounts typed in other currencies have many digits.
 */
function beansAfter(balance: number, change: number): number {
  const whole = Math.ceil(Math.log10(Math.max(balance, Math.abs(change), 1)))
  const sum = Number((balance + change).toFixed(Math.max(0, 15 - whole)))
  return sum < 0 ? short('INSUFFICIENT_BALANCE', 'beans', -change, balance) : Math.abs(sum)
}

/**
 * The one way in which balances change: balance, line in the history and news in one step, or a refusal and none of them.
 * Comes last in a handler, after all checks: whoever reads of a failure has paid nothing.
 * What turns one thing into another has a line for each; none, when the line stands already.
 * `isQuiet`: for small sums that come all the time. Apps see them at their next look.
 */
export function move(
  service: Service,
  userId: string,
  change: Change,
  lines: HistoryRow | HistoryRow[],
  { isQuiet = false } = {},
): { newBalance: number } {
  const { clock, db, push } = service
  const user = db.people.get(userId) ?? refuse('USER_NOT_FOUND', 'There is nobody with this id.', 404)
  const { yuvoCoins = 0, diamonds = 0 } = user.wallets ?? {}
  const { coins: moreCoins = 0, diamonds: moreDiamonds = 0, beans: moreBeans = 0, agencyBeans = 0 } = change
  const agency = agencyBeans < 0 ? agencyRunBy(db, userId) : agencyBeans > 0 ? agencyOwnedBy(db, userId) : undefined
  if (agencyBeans && !agency) refuse('NO_AGENCY', 'Only owners of an agency have its purse.', 403)
  if (yuvoCoins + moreCoins < 0) short('INSUFFICIENT_COINS', 'coins', -moreCoins, yuvoCoins)
  if (diamonds + moreDiamonds < 0) short('INSUFFICIENT_BALANCE', 'diamonds', -moreDiamonds, diamonds)
  const beans = beansAfter(beansOf(service, userId), moreBeans)
  const purse = beansAfter(db.agencyBeans.get(agency?._id ?? '') ?? 0, agencyBeans)

  const wallets = { yuvoCoins: yuvoCoins + moreCoins, diamonds: diamonds + moreDiamonds }
  user.wallets = wallets
  if (moreBeans) db.beans.set(userId, beans)
  if (agency) db.agencyBeans.set(agency._id, purse)
  const rows = [lines].flat()
  for (const row of rows) {
    note(service, userId, {
      amount: moreCoins || moreDiamonds || moreBeans || agencyBeans,
      currency: moreCoins ? 'coins' : moreDiamonds ? 'diamonds' : 'usd',
      ...row,
      createdAt: new Date(clock.now()).toISOString(),
    })
  }
  if (!isQuiet) push.toUser(userId, 'wallet_updated', wallets)
  const [first] = rows
  moves.tell(service, { service, user, change, type: first?.type ?? '' })
  if (first && !isQuiet) tellReceiver(service, userId, change, first)
  return { newBalance: wallets.yuvoCoins }
}

/** Gifts, and beans that a dealer got as coins, tell of themselves. */
const tellThemselves = ['gift_received', 'topup']

function tellReceiver(service: Service, userId: string, { beans = 0, coins = 0 }: Change, row: HistoryRow): void {
  const { _id: from, username } = row.from ?? {}
  if (!from || tellThemselves.includes(row.type)) return
  if (beans > 0) {
    const i18nParams = { amount: Number(beans.toFixed(4)) }
    notify(service, userId, { type: 'coins_received', from, i18nKey: 'walletUsdReceived', i18nParams })
  } else if (coins > 0) {
    notify(service, userId, {
      type: 'coins_received',
      from,
      ...moneyWords(service, userId, 'received', coins, username),
    })
  }
}

/** A line in somebody's history that moves nothing, such as a request that waits. */
export function note({ db }: Pick<Service, 'db'>, userId: string, row: HistoryRow & { amount: number }): void {
  const rows = db.transactions.get(userId) ?? []
  db.transactions.set(userId, rows)
  rows.unshift({ _id: randomUUID(), status: 'completed', ...row })
}

/** Somebody as one side of a transfer. */
export const side = ({ _id, username, profilePicture }: SessionUser): WalletTransaction['from'] => ({
  _id,
  username,
  profilePicture,
})

function short(code: string, what: string, required: number, available: number): never {
  refuse(code, `Not enough ${what}.`, 400, { required, available })
}
