import type { GuardianConfig } from '@protocol/guardians'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { namedRooms } from '../rooms/namedRooms'
import { guardiansBetween, isPair } from './bonds'
import { relateNames } from './relateNames'
import { tellOfGuardian } from './tellOfPairs'

const tierNames = ['Gümüş LV1', 'Gümüş LV2', 'Gümüş LV3', 'Gümüş LV4', 'Gümüş LV5', 'Altın', 'Platin', 'Elmas', 'Onur']

const config: GuardianConfig = {
  relateNames,
  relateTypes: Object.entries(relateNames).map(([type, label]) => ({ type: Number(type), label })),
  relateLevels: [...tierNames, 'Supreme'].map((label, place) => ({ level: place + 1, label })),
  levels: [0, 100, 300, 600, 1000, 2000, 5000, 10_000, 25_000, 60_000].map((val, place) => ({ level: place + 1, val })),
  gifts: Object.keys(relateNames).map((type) => ({ relateType: Number(type), price: 500 * Number(type), days: 30 })),
  brokenCost: [1000],
}

/** Who watches over whom. */
export const area: Area = (service) => {
  const { control, db, route } = service
  const { find, names } = namedRooms(db)

  route('GET /guardian/config', () => config)

  route('GET /guardian/pair/:userId', ({ user, params }) => ({
    relations: guardiansBetween(db, user._id, params.userId).map(({ relateLevel }) => ({
      status: 'active',
      relateLevel,
    })),
  }))

  /** 0 parts them. */
  function bind(a: string, b: string, relateLevel: number, relation: string) {
    const relateType = Number(Object.entries(relateNames).find(([, name]) => name === relation)?.[0])
    const isTheirs = isPair(a, b)
    const { relations } = db
    relations.confidants = relations.confidants.filter((pair) => !isTheirs(pair))
    relations.guardians = relations.guardians.filter((pair) => !isTheirs(pair))
    if (relateLevel > 0) relations.guardians.push({ a, b, relateLevel, relateType })
    return { relateLevel, relateType }
  }
  const relations = Object.values(relateNames)

  control.add({
    area: 'Relations',
    label: 'Level of guardians',
    // 0 parts them. Apps learn it when somebody sits down or gets up.
    fields: () => ({ with: 'can', level: 7, relation: relations }),
    runFor: ({ _id }, { with: other, level, relation }) => void bind(_id, idOf(other), level, relation),
  })
  control.add({
    area: 'Relations',
    label: 'Guardian formed',
    fields: () => ({ room: names(), for: 'can', level: 7, relation: relations }),
    runFor(user, { room, for: name, level, relation }) {
      const other = db.people.get(idOf(name))
      if (!other || other === user) return refuse('NO_PERSON', `They can't watch over "${name}".`)
      tellOfGuardian(service, find(room), [user, other], bind(user._id, other._id, level, relation))
    },
  })
}
