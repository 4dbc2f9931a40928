import { readdirSync } from 'node:fs'
import { join, parse } from 'node:path'
import type { RoomCoupleData } from '@protocol/relations'
import type { Area } from '../core/service'
import { isHidden } from '../room/roomUser'
import { foremost, tierOf } from './guards'
import { isCouple, levelOf, type PairRecord } from './pairs'

declare module '../core/db' {
  interface Db {
    /** What plays between the seats of a couple. */
    pairFrame: string | null
  }
}

const PAIR_FRAME = '/art/pairs/pair_frame.svga'

/** Each picture's name is that of its slot. */
const art = Object.fromEntries(
  readdirSync(join(import.meta.dirname, '../art/pairs')).map((file) => [parse(file).name, `/art/pairs/${file}`]),
)

/** As seats show it. Whoever keeps a couple to themselves wears nothing of it there either; the other one still may. */
function seatPair(pair: PairRecord): RoomCoupleData['pairs'] {
  if (!isCouple(pair)) return []
  const [a, b] = pair.people
  const { hiddenBy, shownBy, type } = pair.bond
  const hidden = hiddenBy.size > 0
  if (hidden && shownBy.size === 0) return []
  return [{ a, b, level: levelOf(pair), type, boundA: shownBy.has(a), boundB: shownBy.has(b), hidden }]
}

/** Two may watch over each other in several ways, and a seat shows one. */
function seatGuardians(pair: PairRecord) {
  const guard = foremost(pair)
  if (!guard) return []
  const [a, b] = pair.people
  return [{ a, b, level: tierOf(guard), relateType: guard.type, closeFriend: pair.areConfidants === true }]
}

/** Who belongs to whom, and what they wear on their seats. */
export const area: Area = ({ control, db, openRoute, route, seed }) => {
  seed('pairFrame', () => PAIR_FRAME)

  route('POST /relationships/room-pairs', ({ body: { userIds } }) => {
    // Of those who hide, a partner beside them would tell who they are.
    const seen = userIds.filter((id) => {
      const person = db.people.get(id)
      return person && !isHidden(person)
    })
    const pairs = [...db.pairs.values()].filter(
      ({ people: [one, other] }) => seen.includes(one) && seen.includes(other),
    )
    const guardians = pairs.flatMap(seatGuardians)
    return {
      pairs: pairs.flatMap(seatPair),
      confidants: guardians.filter(({ closeFriend }) => closeFriend),
      guardians: guardians.map(({ level, ...guardian }) => ({ ...guardian, relateLevel: level })),
      seatEffectUrl: db.pairFrame,
    }
  })

  control.add({
    area: 'Relations',
    label: 'Pair frame',
    fields: () => ({ isOn: db.pairFrame !== null }),
    run({ isOn }) {
      db.pairFrame = isOn ? PAIR_FRAME : null
    },
  })

  openRoute('GET /cp-assets', () => ({ version: 1, assets: art }))
}
