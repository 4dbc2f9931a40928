import type { CoinPackage } from '@protocol/wallet'
import { numberOf } from '@/core/records'
import { COIN_PICTURES } from './CoinPicture'

/** As they are sold, the bonus included. */
export const coinsIn = ({ coinAmount, bonusCoins }: CoinPackage): number => numberOf(coinAmount) + numberOf(bonusCoins)

export const inOrder = (packages: readonly CoinPackage[] = []): CoinPackage[] =>
  packages.filter(Boolean).sort((a, b) => numberOf(a.displayOrder) - numberOf(b.displayOrder))

/** The smallest of these packages shows a handful, the largest a chest. */
export function pictureStep(pack: CoinPackage, packages: readonly CoinPackage[]): number {
  const smaller = packages.filter((other) => coinsIn(other) < coinsIn(pack)).length
  return 1 + Math.round((smaller / Math.max(1, packages.length - 1)) * (COIN_PICTURES - 1))
}
