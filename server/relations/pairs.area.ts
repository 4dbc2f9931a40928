import { readdirSync } from 'node:fs'
import { join, parse } from 'node:path'
import type { RoomCoupleData } from '@protocol/relations'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { isHidden } from '../rooms/roomUser'
import { isCouple, levelOf, type PairRecord } from './pairs'

declare module '../core/db' {
  interface Db {
    relations: Omit<RoomCoupleData, 'pairs'>
  }
}

const PAIR_FRAME = '/art/pairs/pair_frame.svga'

const elifAndMert = { a: idOf('elif'), b: idOf('mert'), relateType: 5 }

const sampleRelations = () => ({
  seatEffectUrl: PAIR_FRAME,
  confidants: [{ ...elifAndMert, level: 7 }],
  guardians: [{ ...elifAndMert, relateLevel: 7 }],
})

/** Each picture's name is that of its slot. */
const art = Object.fromEntries(
  readdirSync(join(import.meta.dirname, '../art/pairs')).map((file) => [parse(file).name, `/art/pairs/${file}`]),
)

/** As seats show it. Whoever keeps a couple to themselves shows nothing of it there either. */
function seatPair(pair: PairRecord): RoomCoupleData['pairs'] {
  if (!isCouple(pair) || pair.bond.hiddenBy.size > 0) return []
  const [a, b] = pair.people
  const { type, shownBy } = pair.bond
  return [{ a, b, level: levelOf(pair), type, boundA: shownBy.has(a), boundB: shownBy.has(b) }]
}

/** Who belongs to whom, and what they wear on their seats. */
export const area: Area = ({ control, db, openRoute, route, seed }) => {
  seed('relations', sampleRelations)

  route('POST /relationships/room-pairs', ({ body: { userIds } }) => {
    // Of those who hide, a partner beside them would tell who they are.
    const seen = userIds.filter((id) => {
      const person = db.people.get(id)
      return person && !isHidden(person)
    })
    const areBoth = ({ a, b }: { a: string; b: string }) => seen.includes(a) && seen.includes(b)
    const { confidants, guardians, seatEffectUrl } = db.relations
    return {
      pairs: [...db.pairs.values()].flatMap(seatPair).filter(areBoth),
      confidants: confidants.filter(areBoth),
      guardians: guardians.filter(areBoth),
      seatEffectUrl,
    }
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
