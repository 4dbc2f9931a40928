import { readdirSync } from 'node:fs'
import { join, parse } from 'node:path'
import type { RoomCoupleData } from '@protocol/relations'
import type { Db } from '../core/db'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { isPair } from './bonds'
import { coupleTypes } from './relateNames'

declare module '../core/db' {
  interface Db {
    /** `requests`: who waits for whose answer. */
    relations: RoomCoupleData & { requests: { from: string; to: string }[] }
  }
}

const pair = (a: string, b: string) => ({ a: idOf(a), b: idOf(b) })

const PAIR_FRAME = '/art/pairs/pair_frame.svga'

/** So many of the crowd come as a couple: rooms hear of one now and then. */
const coupled = ([...ids]: Iterable<string>) =>
  ids.flatMap((a, place) => {
    const b = ids[place + 1]
    const type = coupleTypes[place % coupleTypes.length]
    return b && place % 41 === 0 ? { a, b, level: 1 + (place % 5), type, boundA: true, boundB: true } : []
  })

const sampleRelations = ({ crowd }: Db): Db['relations'] => ({
  pairs: [
    { ...pair('ayse', 'can'), level: 3, type: 'couple', boundA: true, boundB: true },
    // Only Deniz shows it.
    { ...pair('deniz', 'burak'), level: 1, type: 'bestie', boundA: true, boundB: false },
    ...coupled(crowd.keys()),
  ],
  requests: [],
  seatEffectUrl: PAIR_FRAME,
  confidants: [{ ...pair('elif', 'mert'), level: 7, relateType: 5 }],
  guardians: [{ ...pair('elif', 'mert'), relateLevel: 7, relateType: 5 }],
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

  control.add({
    area: 'Relations',
    label: 'Level of a couple',
    // 0 parts them. Apps learn it when somebody sits down or gets up.
    fields: () => ({ with: 'can', level: 5, type: coupleTypes }),
    runFor({ _id }, { with: name, level, type }) {
      const other = idOf(name)
      const { pairs } = db.relations
      const others = pairs.filter((each) => !isPair(_id, other)(each))
      const couple = pairs.find(isPair(_id, other)) ?? { a: _id, b: other, boundA: true, boundB: true }
      db.relations.pairs = level > 0 ? [...others, { ...couple, level, type }] : others
    },
  })
  control.add({
    area: 'Relations',
    label: 'Pair frame',
    fields: () => ({ isOn: db.relations.seatEffectUrl !== null }),
    run({ isOn }) {
      db.relations.seatEffectUrl = isOn ? PAIR_FRAME : null
    },
  })

  openRoute('GET /cp-assets', () => ({ version: 1, assets: art }))
}
