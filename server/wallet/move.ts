import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { WalletTransaction } from '@protocol/wallet'
import { createHook } from '../core/hook'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { notify } from '../notifications/notify'

declare module '../core/db' {
  interface Db {
    /** In dollars, by person. Coins and diamonds lie in the accounts themselves. */
    beans: Map<string, number>
    /** By person, the newest first. */
    transactions: Map<string, WalletTransaction[]>
  }
}

/** What is added to a person's balances; below zero it is taken. */
export type Change = { coins?: number; diamonds?: number; beans?: number }

export type HistoryRow = Partial<Omit<WalletTransaction, 'type'>> & { type: string }

const moves = createHook<{ service: Service; user: SessionUser; change: Change; type: string }>()

/** `onMove(service, listener)`: after each change of a balance. */
export const onMove = moves.on

export const beansOf = ({ db }: Pick<Service, 'db'>, userId: string): number => db.beans.get(userId) ?? 0

/**
 * The one way in which balances change: balance, line in the history and news in one step, or a refusal and none of them.
 * Comes last in a handler, after all checks: a crash behind it would charge a repeated request again.
 */
export function move(service: Service, userId: string, change: Change, row: HistoryRow): { newBalance: number } {
  const { clock, db, push } = service
  const user = db.people.get(userId) ?? refuse('USER_NOT_FOUND', 'There is nobody with this id.', 404)
  const { yuvoCoins = 0, diamonds = 0 } = user.wallets ?? {}
  const { coins: moreCoins = 0, diamonds: moreDiamonds = 0, beans: moreBeans = 0 } = change
  const beans = beansOf(service, userId)
  if (yuvoCoins + moreCoins < 0) short('INSUFFICIENT_COINS', 'coins', -moreCoins, yuvoCoins)
  if (diamonds + moreDiamonds < 0) short('INSUFFICIENT_BALANCE', 'diamonds', -moreDiamonds, diamonds)
  if (beans + moreBeans < -1e-9) short('INSUFFICIENT_BALANCE', 'beans', -moreBeans, beans)

  const wallets = { yuvoCoins: yuvoCoins + moreCoins, diamonds: diamonds + moreDiamonds }
  user.wallets = wallets
  if (moreBeans) db.beans.set(userId, Math.max(0, beans + moreBeans))
  note(service, userId, {
    amount: moreCoins || moreDiamonds || moreBeans,
    currency: moreCoins ? 'coins' : moreDiamonds ? 'diamonds' : 'usd',
    ...row,
    createdAt: new Date(clock.now()).toISOString(),
  })
  push.toUser(userId, 'wallet_updated', wallets)
  moves.tell(service, { service, user, change, type: row.type })
  // Gifts tell of themselves.
  const giver = row.type === 'gift_received' ? undefined : row.from?._id
  if (giver && moreBeans > 0) {
    const i18nParams = { amount: moreBeans }
    notify(service, userId, { type: 'coins_received', from: giver, i18nKey: 'walletUsdReceived', i18nParams })
  } else if (giver && moreCoins > 0) {
    const message = `${row.from?.username} sent you ${moreCoins} coins.`
    notify(service, userId, { type: 'coins_received', from: giver, title: 'Coins received', message })
  }
  return { newBalance: wallets.yuvoCoins }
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
