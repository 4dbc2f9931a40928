/*
 * Builds the table of rocket levels when the module loads, each with its target in coins and the
 * rewards derived from it.
 */
import type { RocketLevel, RocketReward } from '@protocol/rocket'
import { sampleItems } from '../../mall/sampleItems'

const coins = (amount: number): RocketReward => ({ kind: 'coins', coins: amount })

/**
 * Has to stand above the prizes, because thing reads it while they are being built.
 */
const shop = sampleItems()
function thing(name: string, days: number): RocketReward {
  const { type, imageUrl } = shop.find((item) => item.name === name) ?? {}
  return { kind: 'item', itemType: type, imageUrl, days }
}

const prizes = [
  thing('Golden Laurel', 3),
  thing('Neon scooter', 3),
  thing('Comet', 3),
  thing('Convertible', 7),
  thing('Neon Waves', 7),
  thing('Sports car', 7),
  thing('Halo', 7),
  thing('White horse', 30),
  thing('Phoenix', 30),
  thing('Saucer', 0),
]

/** What a level takes, and what it brings: less than people have given. */
const level = (target: number, place: number): RocketLevel => ({
  coins: target,
  top3: [coins(target / 20), ...prizes.slice(place, place + 1)],
  randomPool: [coins(target / 100), coins(target / 200), thing('Neon', 1)],
  mvpBonus: [coins(target / 10), ...prizes.slice(place, place + 1)],
})

/**
 * The position picks the prize, so level 1 goes with the first and level 10 with the last. A level
 * beyond the end of the prizes would bring coins but no item of its own, as slice then gives an
 * empty list.
 */
export const rocketLevels: RocketLevel[] = [
  1000, 2000, 5000, 10_000, 25_000, 50_000, 100_000, 250_000, 500_000, 1_000_000,
].map(level)
