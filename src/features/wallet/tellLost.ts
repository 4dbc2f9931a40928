import { onSessionEnd } from '@/core/buses'
import { nextChance, PAUSE_MS } from '@/core/calls/payOnce'
import { grouped } from '@/core/numbers'
import { pause } from '@/core/pause'
import { type Refresh, readAnew } from '@/core/queryClient'
import { refreshUser } from '@/core/refreshUser'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { getWalletFromStorage } from './wallet'

/** A slow service may still be at it. */
const SLOW_MS = 10_000
/** Between two questions whether the service is back. */
const LONGEST_PAUSE_MS = 60_000

/** Payments whose end nobody knows. `others`: the coins that other ones have taken meanwhile. */
const open = new Set<{ others: number }>()
onSessionEnd(() => open.clear())

/** Called as a payment leaves: counts the coins it takes. Asks the service nothing before `count`. */
export function watchCoins() {
  const before = getWalletFromStorage()
  // Those on their way may or may not be in that balance.
  const mine = { others: open.size > 0 ? Number.NaN : 0 }
  open.add(mine)
  return {
    /** What it has taken, once the service answers again. NaN: it may as well have been another one. */
    async count(): Promise<number> {
      const { others } = mine
      for (let ms = PAUSE_MS; open.has(mine) && !(await refreshUser()); ms = Math.min(2 * ms, LONGEST_PAUSE_MS)) {
        await nextChance(ms)
      }
      const isAlone = open.size === 1 && others === mine.others
      const left = (await getWalletFromStorage()).yuvoCoins
      return isAlone ? (await before).yuvoCoins - left - others : Number.NaN
    },
    /** False: the session has ended before. */
    end(taken: number): boolean {
      const isOpen = open.delete(mine)
      if (isOpen) for (const other of open) other.others += taken
      return isOpen
    },
  }
}

/**
 * After a lost answer: the coins tell what has become of the payment, and people hear of it wherever they are. It is
 * never sent again by itself. Gives which of the three was said.
 */
export async function tellLost(
  gone: ReturnType<typeof watchCoins>,
  price = 0,
  refresh: Refresh = [],
): Promise<'arrived' | 'untouched' | 'unknown'> {
  const look = async () => {
    const taken = await gone.count()
    await readAnew(refresh)
    return taken
  }
  let taken = await look()
  if (price > 0 && taken !== price) {
    await pause(SLOW_MS)
    taken = await look()
  }
  const isKnown = price > 0 && (taken === 0 || taken === price)
  const end = !isKnown ? 'unknown' : taken === 0 ? 'untouched' : 'arrived'
  if (!gone.end(taken)) return 'unknown'
  if (end === 'arrived') tellArrived(price)
  else dialog.tell({ title: i18n.t('status.info'), message: i18n.t(`payments.${end}`), isNews: true })
  return end
}

export function tellArrived(price = 0): void {
  const message = price > 0 ? i18n.t('payments.arrived', { coins: grouped(price) }) : i18n.t('payments.done')
  dialog.tell({ title: i18n.t('status.success'), message, tone: 'success', isNews: true })
}
