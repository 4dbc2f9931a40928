import type { Db } from '../core/db'
import { findPair, isCouple, levelOf } from './pairs'

type Pair = { a: string; b: string }

export const isPair = (one: string, other: string) => (pair: Pair) =>
  (pair.a === one && pair.b === other) || (pair.a === other && pair.b === one)

/** 0: they are no couple. */
export function coupleLevel(db: Db, one: string, other: string): number {
  const pair = findPair(db, one, other)
  return isCouple(pair) ? levelOf(pair) : 0
}

export const guardiansBetween = ({ relations }: Db, one: string, other: string) =>
  relations.guardians.filter(isPair(one, other))

export const guardianTier = (db: Db, one: string, other: string): number =>
  Math.max(0, ...guardiansBetween(db, one, other).map(({ relateLevel }) => relateLevel))
