import type { RouteData } from '@protocol/routes'
import { beansFor } from '@protocol/rules/beans'
import type { BroadcasterLevels, EconomyWallet } from '@protocol/wallet'
import { fieldsOf, isRecord, numberOf } from '@/core/records'

/**
 * What diamonds become: beans for broadcasters, coins for all others. Where an iPhone hides beans, broadcasters get
 * them all the same, and read no figures of what they don't get.
 */
type DiamondGain = 'beans' | 'coins' | 'unsaid'

export type DiamondWallet = {
  diamonds: number
  /** Beans for one diamond. */
  rate: number
  /** Coins for a hundred. */
  percent: number
  beans: number
  gain: DiamondGain
  levels: BroadcasterLevels | null
}

export const diamondsKey = ['diamonds']

/** Some answers are the wallet itself, without what stands around it. */
export function readDiamondWallet(answer: RouteData<'GET /economy/wallet'>, isHidden: boolean): DiamondWallet {
  const outer = fieldsOf(answer)
  const wallet = (isRecord(outer.wallet) ? outer.wallet : outer) as EconomyWallet
  const isBroadcaster = Array.isArray(outer.businessRoles) && outer.businessRoles.includes('broadcaster')
  return {
    diamonds: numberOf(wallet.diamonds),
    rate: wallet.conversionRate?.diamondToUSD ?? 0.00008,
    percent: wallet.conversionRate?.diamondToCoinsPercent ?? 50,
    beans: numberOf(wallet.usdWithdrawable),
    gain: !isBroadcaster ? 'coins' : isHidden ? 'unsaid' : 'beans',
    levels: isRecord(outer.broadcasterLevelData) ? (outer.broadcasterLevelData as BroadcasterLevels) : null,
  }
}

export const coinsOf = ({ diamonds, percent }: DiamondWallet): number => Math.floor((diamonds * percent) / 100)

export const beansOf = ({ diamonds, rate }: DiamondWallet): number => beansFor(diamonds, rate)

/** How much of the way to the next level is done. Whoever can't rise any more is there. */
export function levelShare({ currentLevel, nextLevel, totalDiamondsEarned }: BroadcasterLevels): number {
  if (!currentLevel || !nextLevel) return 1
  const from = currentLevel.minDiamonds
  const share = (numberOf(totalDiamondsEarned) - from) / (nextLevel.minDiamonds - from)
  return Math.min(1, Math.max(0, share || 0))
}
