/*
 * Puts what two people are to each other into plain numbers, with 0 for nothing, so callers can
 * compare without looking for a pair first.
 */
import type { Db } from '../core/db'
import { tierOf } from './guards'
import { findPair, isCouple, levelOf } from './pairs'

/** 0: they are no couple. */
export function coupleLevel(db: Db, one: string, other: string): number {
  const pair = findPair(db, one, other)
  return isCouple(pair) ? levelOf(pair) : 0
}

/** 0: neither watches over the other. */
export const guardianTier = (db: Db, one: string, other: string): number =>
  Math.max(0, ...[...(findPair(db, one, other)?.guards.values() ?? [])].map(tierOf))
