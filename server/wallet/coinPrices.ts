import type { CoinBundle, CustomCoinRate } from '@protocol/dealer'
import { clean, coinsFor } from '@protocol/rules/beans'
import type { Db } from '../core/db'

type Settings = Pick<Db, 'settings'>

/** So much less than others pay dealers for any number of coins. */
const DEALER_DISCOUNT = 20

/** In beans. */
export const coinPrice = ({ settings }: Settings): number => settings.exchange?.coinToUSD || 0.00012

/** What dealers pay for one coin: when they buy some, and when somebody sends them beans. */
export const dealerRate = (db: Settings) =>
  ({
    enabled: true,
    unitUSD: clean(coinPrice(db) * (1 - DEALER_DISCOUNT / 100)),
    discountPercent: DEALER_DISCOUNT,
    minCoins: 1000,
    maxCoins: 1_000_000,
  }) satisfies CustomCoinRate

/** What beans become that reach a dealer. */
export const dealerCoins = (db: Settings, beans: number): number => coinsFor(beans, dealerRate(db).unitUSD)

/** What a dealer takes for a package. */
export const offerPrice = (db: Settings, coins: number, discountPercent = 0): number =>
  clean(coins * coinPrice(db) * (1 - discountPercent / 100))

const bankDetails = {
  bankName: 'Örnek Bank',
  accountName: 'Yuvo Medya A.Ş.',
  accountNumber: 'TR33 0006 1005 1978 6457 8413 26',
  ifscCode: 'ORNK0001234',
  upiId: 'coins@example',
  instructions: 'Write your player ID into the reference, so that we find your payment.',
}

/** In the order in which dealers see them. */
export const bundles: readonly (CoinBundle & { name: string; coins: number })[] = [
  { _id: 'bundle-starter', name: 'Starter', coins: 100_000, priceUSD: 10, discountPercent: 20 },
  { _id: 'bundle-trial', name: 'Trial', coins: 30_000, priceUSD: 3, discountPercent: 20 },
  { _id: 'bundle-pro', name: 'Pro', coins: 1_000_000, priceUSD: 100, paymentDetails: bankDetails },
]
