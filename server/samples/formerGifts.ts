import { randomFrom } from '../art/randomFrom'
import type { Db } from '../core/db'
import { sampleGifts } from '../mall/sampleGifts'
import type { StoredParty } from '../parties/parties'
import { idOf } from '../people/samplePeople'
import { contestGifts } from '../rankings/weeklyStar'
import { findPair, isCouple } from '../relations/pairs'
import type { GivenGift } from '../wallet/givenGifts'

const COUPLES = 50
const NEWCOMERS = 60
/** How many of each contest gift the most generous gave on one evening. */
const most = [1200, 700, 400, 250, 50]
const GALAXIES = 34

/** Few give much, many a little. */
const share = (place: number, random: () => number) => (0.9 + 0.2 * random()) / (place + 1) ** 0.7

/** What was given at the parties of those evenings, and between couples: every board has its heroes from the start. */
export function formerGifts(db: Db): GivenGift[] {
  const past = [...db.parties.values()].filter(({ status, hostId }) => status === 'ended' && db.crowd.has(hostId))
  // The first one is today.
  const ends = [...new Set(past.map(({ endAt }) => endAt))].sort((one, other) => other - one)
  return ends.flatMap((end, evening) => {
    const parties = past.filter(({ endAt }) => endAt === end)
    const given = [...contestOf(db, parties, evening), ...dragonsOf(db, parties, evening), ...loveOf(db, evening)]
    return given.map((gift) => ({ ...gift, at: end - 1 }))
  })
}

type Given = Omit<GivenGift, 'at'>

function give(from = '', to = '', name: string, count: number, roomId?: string): Given {
  const { _id: giftId = '', coinPrice = 0 } = sampleGifts.get(name) ?? {}
  const quantity = Math.ceil(count)
  return { giftId, from, to, quantity, coins: quantity * coinPrice, roomId }
}

/** Each evening begins with somebody else. */
const turned = <T>(list: readonly T[], turns: number): T[] => {
  const start = turns % Math.max(1, list.length)
  return [...list.slice(start), ...list.slice(0, start)]
}

/** To the hosts, and among newcomers. */
function contestOf({ crowd }: Db, parties: StoredParty[], evening: number): Given[] {
  const random = randomFrom(`evening ${evening}`)
  const guests = [...crowd.keys()]
  const newcomers = guests.slice(-NEWCOMERS)
  return contestGifts.flatMap(({ name }, i) => {
    const turns = i * 11 + evening * 17
    const count = (place: number) => (most[i] ?? 0) * share(place, random)
    return [
      ...turned(parties, turns).map(({ hostId, roomId }, place) =>
        give(guests[300 + ((place + turns) % parties.length)], hostId, name, count(place), roomId),
      ),
      ...turned(newcomers, turns).map((to, place, all) => give(all.at(place - 1), to, name, count(place) / 5)),
    ]
  })
}

/** Somebody else is first today than in the week and the month. Leyla always comes second. */
function dragonsOf({ crowd }: Db, parties: StoredParty[], evening: number): Given[] {
  const guests = [...crowd.keys()]
  const isToday = evening === 0
  const hosts = turned(parties, evening * 3)
  return [isToday ? 12 : 25, 9, 7, 5, 4, 3, 2, 2, 1, 1].map((count, place) => {
    const others = guests[410 + evening * 10 + place]
    const from = [guests[isToday ? 400 : 401], idOf('leyla')][place] ?? others
    return give(from, hosts[place]?.hostId, 'Dragon', count, hosts[place]?.roomId)
  })
}

/** Between couples. Ayşe and Can always come second. */
function loveOf(db: Db, evening: number): Given[] {
  const random = randomFrom(`love ${evening}`)
  const pairs = [...db.pairs.values()].filter((pair) => isCouple(pair) && pair.people.every((id) => db.crowd.has(id)))
  const [first, ...others] = pairs.slice(0, COUPLES - 1)
  const ranked = [first, findPair(db, idOf('ayse'), idOf('can')), ...turned(others, evening * 7)]
  return ranked.flatMap((pair, place) => {
    const [one, other] = pair?.people ?? []
    const count = (GALAXIES * share(place, random)) / 2
    return [give(one, other, 'Galaxy', count), give(other, one, 'Galaxy', count)]
  })
}
