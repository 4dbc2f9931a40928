import { readdirSync } from 'node:fs'
import { join, parse } from 'node:path'
import type { RoomCoupleData } from '@protocol/relations'
import type { Db } from '../core/db'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { guardiansBetween, isPair } from './bonds'

declare module '../core/db' {
  interface Db {
    /** `requests`: who waits for whose answer. */
    relations: RoomCoupleData & { requests: { from: string; to: string }[] }
  }
}

const pair = (a: string, b: string) => ({ a: idOf(a), b: idOf(b) })

const sampleRelations = (): Db['relations'] => ({
  pairs: [
    { ...pair('ayse', 'can'), level: 3, type: 'couple', boundA: true, boundB: true },
    // Only Deniz shows it.
    { ...pair('deniz', 'burak'), level: 1, type: 'bestie', boundA: true, boundB: false },
  ],
  requests: [],
  seatEffectUrl: null,
  confidants: [{ ...pair('elif', 'mert'), level: 7, relateType: 1 }],
  guardians: [{ ...pair('elif', 'mert'), relateLevel: 7, relateType: 1 }],
})

/** Each picture's name is that of its slot. */
const art = Object.fromEntries(
  readdirSync(join(import.meta.dirname, '../art/pairs')).map((file) => [parse(file).name, `/art/pairs/${file}`]),
)

/** Who belongs to whom, and what they wear on their seats. */
export const area: Area = ({ control, db, openRoute, route, seed }) => {
  seed('relations', sampleRelations)

  route('POST /relationships/room-pairs', ({ body: { userIds } }) => {
    const areBoth = ({ a, b }: { a: string; b: string }) => userIds.includes(a) && userIds.includes(b)
    const { pairs, confidants, guardians, seatEffectUrl } = db.relations
    return {
      pairs: pairs.filter(areBoth),
      confidants: confidants.filter(areBoth),
      guardians: guardians.filter(areBoth),
      seatEffectUrl,
    }
  })

  route('GET /guardian/pair/:userId', ({ user, params }) => ({
    relations: guardiansBetween(db, user._id, params.userId).map(({ relateLevel }) => ({
      status: 'active',
      relateLevel,
    })),
  }))

  control.add({
    area: 'Relations',
    label: 'Level of a couple',
    // 0 parts them. Apps learn it within a minute.
    fields: () => ({ with: 'can', level: 5 }),
    runFor({ _id }, { with: name, level }) {
      const other = idOf(name)
      const { pairs } = db.relations
      const others = pairs.filter((each) => !isPair(_id, other)(each))
      const couple = pairs.find(isPair(_id, other)) ?? { a: _id, b: other, type: 'couple', boundA: true, boundB: true }
      db.relations.pairs = level > 0 ? [...others, { ...couple, level }] : others
    },
  })

  openRoute('GET /cp-assets', () => ({ version: 1, assets: art }))
}
