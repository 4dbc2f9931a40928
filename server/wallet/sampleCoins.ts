/*
 * Derives both the packages on offer and the store's prices from one list, so that their product
 * ids agree.
 */
import type { CoinPackage } from '@protocol/wallet'
import { idOf } from '../people/samplePeople'

type Offer = { coins: number; bonus?: number; priceUSD: number; inStore?: string; isForApple?: true }

/** `inStore`: the price there. Without one the store doesn't know the product. */
const offers: Offer[] = [
  { coins: 1000, bonus: 100, priceUSD: 0.99, inStore: '₺42.99' },
  { coins: 2200, priceUSD: 1.99, inStore: '₺84.99' },
  { coins: 5500, bonus: 500, priceUSD: 4.99 },
  { coins: 12_000, bonus: 1200, priceUSD: 9.99, inStore: '₺429.99' },
  { coins: 25_000, bonus: 3500, priceUSD: 19.99, inStore: '₺849.99' },
  { coins: 65_000, bonus: 10_000, priceUSD: 49.99, inStore: '₺2,149.99' },
  { coins: 140_000, bonus: 25_000, priceUSD: 99.99, inStore: '₺4,299.99' },
  { coins: 300_000, bonus: 60_000, priceUSD: 199.99, isForApple: true },
]

/**
 * For 12,000 coins this is "coins_12000". Amounts must differ between offers, or ids and prices
 * would collide.
 */
const productId = ({ coins }: Offer) => `coins_${coins}`

/**
 * The place in the list sets the display order, from 1.
 */
export const samplePackages = (): CoinPackage[] =>
  offers.map((offer, i) => ({
    _id: idOf(productId(offer)),
    coinAmount: offer.coins,
    bonusCoins: offer.bonus,
    priceUSD: offer.priceUSD,
    googlePlayProductId: offer.isForApple ? undefined : productId(offer),
    appleProductId: productId(offer),
    displayOrder: i + 1,
  }))

/** By product. */
export const storePrices = new Map(
  offers.flatMap((offer) => (offer.inStore ? [[productId(offer), offer.inStore]] : [])),
)
