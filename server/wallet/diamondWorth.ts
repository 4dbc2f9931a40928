/*
 * Works out what diamonds are worth to a person and on which level they stand. diamondWorth takes
 * the dollars per million diamonds from their contract and raises them by the level that the
 * diamonds of lifetimeOf reach. setLevel steers that level through earlierDiamonds, and walletOf
 * shows the resulting rate with the balance.
 */
import type { SessionUser } from '@protocol/auth'
import { beansFor } from '@protocol/rules/beans'
import type { BroadcasterLevel, EconomyWallet } from '@protocol/wallet'
import type { Db } from '../core/db'
import type { Service } from '../core/service'
import { agencyOf, usualContracts } from '../people/agencies'
import { lifetimeOf } from './diamondBook'
import { beansOf } from './move'

const MILLION = 1_000_000
/** Each level brings so much more than the first. */
const STEP = 0.05
/** Coins for 100 diamonds. */
export const TO_COINS = 50

/**
 * Has to stay in ascending order from 0: the search for the current level and the bounds between
 * neighbours rely on it.
 */
const levels = [
  { name: 'Bronze', minDiamonds: 0 },
  { name: 'Silver', minDiamonds: 100_000 },
  { name: 'Gold', minDiamonds: 500_000 },
  { name: 'Platinum', minDiamonds: 2_000_000 },
  { name: 'Diamond', minDiamonds: 5_000_000 },
  { name: 'Legend', minDiamonds: 12_000_000 },
]

export const levelNames = levels.map(({ name }) => name)

export const isBroadcaster = ({ businessRoles }: SessionUser): boolean =>
  businessRoles?.includes('broadcaster') ?? false

/**
 * What a diamond is worth to somebody, in beans: `rate`, and to their agency: `agencyRate`. Both depend on contract
 * and level. Wallet, payslip, conversion and commissions all ask here.
 */
export function diamondWorth(db: Db, userId: string) {
  const agency = agencyOf(db, userId)
  // Whoever is in no agency counts as 'approved' under the usual contracts.
  const { contractType = 'approved' } = agency?.broadcasters.get(userId) ?? {}
  const perMillion = (agency?.contracts ?? usualContracts)[contractType]
  // Reckoning with percents leaves noise behind.
  const rateAt = (dollars: number | string | undefined, place: number) =>
    Number(((Number(dollars) * (1 + STEP * place)) / MILLION).toPrecision(12))
  // With 100 dollars per million, Gold at place 2 gives 100 × 1.1 / 1,000,000 = 0.00011 for a
  // diamond. Bronze ends at 99,999, and the last level has no maxDiamonds.
  const allLevels = levels.map((level, place) => ({
    ...level,
    level: place + 1,
    maxDiamonds: levels[place + 1] && Number(levels[place + 1]?.minDiamonds) - 1,
    multiplier: rateAt(perMillion.broadcaster, place),
  }))
  const totalDiamondsEarned = lifetimeOf(db, userId).forLevel
  // Below zero, which a negative earlierDiamonds allows, no level matches and the -1 becomes
  // Bronze.
  const place = Math.max(
    0,
    levels.findLastIndex(({ minDiamonds }) => minDiamonds <= totalDiamondsEarned),
  )
  const currentLevel = allLevels[place] as BroadcasterLevel & { multiplier: number }
  const next = allLevels[place + 1]
  return {
    rate: currentLevel.multiplier,
    agencyRate: agency ? rateAt(perMillion.agency, place) : 0,
    levels: {
      currentLevel,
      nextLevel: next && { ...next, diamondsToNextLevel: next.minDiamonds - totalDiamondsEarned },
      totalDiamondsEarned,
      allLevels,
    },
  }
}

/** The operator sets a level by what had been earned before. */
export function setLevel(db: Db, userId: string, name: string): void {
  const { minDiamonds = 0 } = levels.find((level) => level.name === name) ?? {}
  // May be negative: 600,000 diamonds earned and Silver chosen give 100,000 - 600,000 = -500,000.
  // Added to what is there, it puts the person at the very start of the level.
  const missing = minDiamonds - lifetimeOf(db, userId).forLevel
  db.earlierDiamonds.set(userId, (db.earlierDiamonds.get(userId) ?? 0) + missing)
}

export function walletOf(service: Service, { _id, wallets = {} }: SessionUser): EconomyWallet {
  const { db } = service
  const { diamonds = 0 } = wallets
  const { rate } = diamondWorth(db, _id)
  const { earned, converted } = lifetimeOf(db, _id)
  return {
    ...wallets,
    usdWithdrawable: beansOf(service, _id),
    totalDiamondsEarned: earned,
    totalDiamondsConverted: converted,
    conversionRate: {
      diamondToUSD: rate,
      diamondToCoinsPercent: TO_COINS,
      diamondsValueUSD: beansFor(diamonds, rate),
    },
  }
}
