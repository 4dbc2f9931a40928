/*
 * Gives people levels and special IDs on behalf of staff who work in 'grants', and sends them news
 * of it. Each route finds the person first, then checks the values, then changes and tells.
 * `checkId` serves both the trial check and the assignment, so both judge an ID by the same rules.
 */
import type { SessionUser } from '@protocol/auth'
import type { SpecialIdCheck } from '@protocol/staff'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { setLevels } from '../levels/points'
import { giveId, setId } from '../mall/specialIds/specialIds'
import { tellOfDeed } from '../notifications/news'
import { findByNumber } from '../people/findExactly'
import { personCalled } from '../people/personCalled'
import { gate, worksIn } from './gate'
import { LONGEST_DAYS, wholeNumber } from './wholeNumber'

const HIGHEST_LEVEL = 300

/** Levels and IDs, which people have at once. */
export const area: Area = (service) => {
  const { db } = service
  const onGrants = gate(service, worksIn('grants'))

  onGrants('PUT /admin/users/:id/level', ({ params, body }) => {
    const person = personCalled(db, params.id)
    // Only tracks that were sent are passed on, so the other keeps its level. `{ wealthLevel: 60
    // }` becomes `{ wealth: 60 }`, and both values are checked before either is set.
    const levels = Object.entries({ wealth: body.wealthLevel, charming: body.charmingLevel })
      .filter(([, level]) => level !== undefined)
      .map(([track, level]) => [track, wholeNumber(level, 0, HIGHEST_LEVEL)])
    const hasFallen = setLevels(service, person, Object.fromEntries(levels))
    const { wealthLevel = 0, charmingLevel = 0 } = person.levelInfo ?? {}
    // Read after the change, so the news names the levels that now hold: wealth lowered to 3
    // beside charming 1 gives '3 · 1'.
    if (hasFallen) tellOfDeed(service, person._id, 'levels', `${wealthLevel} · ${charmingLevel}`)
  })

  // Answers instead of refusing, because the check route shows the result as it is. The cleaned
  // `id` goes back with it, and the assignment must use that one: ' tr77 ' becomes 'TR77'.
  function checkId(value: unknown, user: SessionUser): SpecialIdCheck & { id: string } {
    const id = String(value ?? '')
      .trim()
      .toUpperCase()
    if (!/^[A-Z0-9]{2,12}$/.test(id)) {
      return { id, available: false, message: 'Özel ID 2 ile 12 arasında harf ve rakamdan oluşur.' }
    }
    // Nobody gets a number that leads to somebody else, be it only their player ID.
    const holder = findByNumber(db, id)
    // A number that already leads to the same person is no obstacle, so people can be given their
    // own ID again.
    if (!holder || holder === user) return { id, available: true }
    const { username, playerId } = holder
    const message = 'Bu ID başkasının.'
    return { id, available: false, reason: 'TAKEN', message, holder: { username, playerId: String(playerId) } }
  }
  onGrants('POST /admin/special-id/check', ({ body }) => checkId(body.value, personCalled(db, body.userId)))
  onGrants('POST /admin/special-id/assign/:userId', ({ params, body }) => {
    const person = personCalled(db, params.userId)
    const days = wholeNumber(body.days, 0, LONGEST_DAYS)
    // Checked again here, since somebody else may have got the ID after the page asked.
    const { available, id, message = '' } = checkId(body.value, person)
    if (!available) refuse('ID_TAKEN', message, 409)
    giveId(service, person, id, days)
    tellOfDeed(service, person._id, 'idGiven', id)
  })
  onGrants('DELETE /admin/special-id/assign/:userId', ({ params }) => {
    const person = personCalled(db, params.userId)
    // Kept before `setId` is called without an ID, which takes it away; the news still has to name
    // it.
    const id = person.specialId?.value ?? refuse('NO_SPECIAL_ID', 'Bu kullanıcının özel ID’si yok.', 409)
    setId(service, person)
    tellOfDeed(service, person._id, 'idTaken', id)
  })
}
