import type { Db } from '../core/db'
import { idOf } from '../people/samplePeople'
import { type Bond, heatOf, newBond, newPair, type PairRecord } from './pairs'
import { coupleTypes } from './relateNames'

const DAY_MS = 86_400_000
const OF_EMRE = 60

type Between = Partial<PairRecord> & { bond?: Bond }

const between = (one: string, other: string, more: Between) => newPair(idOf(one), idOf(other), more)

/** So many of the crowd come as a couple: rooms hear of one now and then. Every other couple doesn't wear it. */
const coupled = ([...ids]: Iterable<string>, now: number) =>
  ids.flatMap((one, place) => {
    const other = ids[place + 1]
    const isWorn = place % 41 === 0
    if (!other || !(isWorn || place % 41 === 20)) return []
    const bond = newBond(now - place * DAY_MS, coupleTypes[place % coupleTypes.length])
    if (isWorn) bond.shownBy = new Set([one, other])
    return newPair(one, other, { heat: heatOf(4 + (place % 3)), bond })
  })

/** Somebody with many relations: two of three are couples. */
export const relationsOf = (userId: string, others: readonly string[], now: number) =>
  others.map((id, place) => {
    const bond = place % 3 < 2 ? newBond(now - place * DAY_MS, coupleTypes[place % coupleTypes.length]) : undefined
    return newPair(userId, id, { heat: 1500 + 170 * place, bond })
  })

export function samplePairs({ crowd }: Db, now: number): Db['pairs'] {
  const pairs = [
    between('ayse', 'can', {
      heat: 5200,
      bond: {
        // The first day counts.
        ...newBond(now - 11.5 * DAY_MS, 'couple'),
        shownBy: new Set([idOf('ayse'), idOf('can')]),
        upgrade: { key: 'truelove', endsAt: now + 3 * DAY_MS },
      },
    }),
    between('ayse', 'zeynep', {
      heat: 6100,
      bond: { ...newBond(now - 40 * DAY_MS, 'bestie'), hiddenBy: new Set([idOf('ayse')]) },
    }),
    between('ayse', 'burak', { heat: 1800, request: { from: idOf('burak'), type: 'bestie' } }),
    between('ayse', 'deniz', { heat: 2400, request: { from: idOf('ayse'), type: 'confidant' } }),
    between('can', 'nehir', { heat: 1490 }),
    // Only Deniz shows it.
    between('deniz', 'burak', {
      heat: 5000,
      bond: { ...newBond(now - 3 * DAY_MS, 'bestie'), shownBy: new Set([idOf('deniz')]) },
    }),
    ...coupled(crowd.keys(), now),
    // The first of the crowd have couples of their own.
    ...relationsOf(idOf('emre'), [...crowd.keys()].slice(-OF_EMRE), now),
  ]
  return new Map(pairs.map((pair) => [pair._id, pair]))
}
