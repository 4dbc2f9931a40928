import type { SessionUser } from '@protocol/auth'
import type { WalletNews } from '@protocol/wallet'
import { AppEvents } from '@/core/buses'
import { pause } from '@/core/pause'
import { numberOf } from '@/core/records'
import { hearOf, refreshUser } from '@/core/refreshUser'
import { getUser, sessionNumber, updateUser, useSessionUser } from '@/core/session'

export type Balance = { yuvoCoins: number; diamonds: number }

/** Popular hosts hear of a new balance with every gift. */
const PAUSE_MS = 50
/** People wait for this after a purchase. */
const PATIENCE_MS = 5000

/** The own coins and diamonds, wherever they show. They live in the stored user, and nowhere else. */
export function useWallet(): Balance {
  const yuvoCoins = useSessionUser((user) => numberIn(user, 'yuvoCoins'))
  const diamonds = useSessionUser((user) => numberIn(user, 'diamonds'))
  return { yuvoCoins, diamonds }
}

/** The same outside widgets. Never fails. */
export async function getWalletFromStorage(): Promise<Balance> {
  const user = await getUser()
  return { yuvoCoins: numberIn(user, 'yuvoCoins'), diamonds: numberIn(user, 'diamonds') }
}

const numberIn = (user: SessionUser | null, unit: keyof Balance) => numberOf(user?.wallets?.[unit])

function numbersIn(wallet: object): Partial<Balance> {
  const { yuvoCoins, diamonds } = wallet as Record<keyof Balance, unknown>
  return {
    ...(typeof yuvoCoins === 'number' && { yuvoCoins }),
    ...(typeof diamonds === 'number' && { diamonds }),
  }
}

type Patch = { session: number; numbers: Partial<Balance>; written: Promise<void> }

let waiting: Patch | null = null
let rest: Promise<unknown> = Promise.resolve()
/** Grows with each balance that came. */
let heard = 0

/** Stores what is a number in `patch`, and tells everybody. Of many changes at once only the newest is written. */
export function setWalletInStorage(patch: object): Promise<void> {
  heard++
  hearOf('wallets')
  const session = sessionNumber()
  if (waiting?.session !== session) {
    const mine: Patch = { session, numbers: {}, written: rest.then(() => write(mine)) }
    rest = Promise.all([mine.written, mine.written.then(() => pause(PAUSE_MS))])
    waiting = mine
  }
  Object.assign(waiting.numbers, numbersIn(patch))
  return waiting.written
}

async function write(patch: Patch): Promise<void> {
  if (waiting === patch) waiting = null
  const { session, numbers } = patch
  if (session !== sessionNumber()) return
  await updateUser((user) => ({ ...user, wallets: { ...user.wallets, ...numbers } })).catch(() => {})
  AppEvents.emit('wallet_updated', numbers)
}

/** Takes a notice of the server. One without numbers says that there is something to read. */
export async function hearOfWallet(news: WalletNews): Promise<void> {
  const numbers = { ...numbersIn(news.wallets ?? {}), ...numbersIn(news) }
  if (Object.keys(numbers).length > 0) return setWalletInStorage(numbers)
  await refreshWallet()
  // Whoever shows other balances reads those anew.
  AppEvents.emit('wallet_updated', news)
}

/** Reads the balances from the server. False when that fails, or takes longer than people would wait. */
export const refreshWallet = (): Promise<boolean> => Promise.race([refreshUser(), pause(PATIENCE_MS).then(() => false)])

/**
 * For whatever costs or brings coins. Called before the request leaves; what it gives takes the answer's balance.
 * A notice that came meanwhile holds. Else the wallet is read, since a repeated request
 * gets its first answer, with the balance of that time; `newBalance` counts only when that fails.
 */
export function expectBalance(): (newBalance?: number) => Promise<void> {
  const before = heard
  const session = sessionNumber()
  const isOpen = () => before === heard && session === sessionNumber()
  return async (newBalance) => {
    if (!isOpen() || (await refreshWallet()) || !isOpen()) return
    await setWalletInStorage({ yuvoCoins: newBalance })
  }
}
