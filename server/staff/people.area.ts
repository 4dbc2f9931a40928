/*
 * Serves the staff's pages about people: search and record, bans of account and microphone, and
 * access to games. Three gates split the calls by area of work: reading is open to each of the
 * three areas, while bans and games each need their own. Handlers find the person, check rank or
 * present state where that matters, and then hand over to the functions that carry the change out.
 * The records of bans start empty here and are filled by `banByStaff`.
 */
import type { SessionUser } from '@protocol/auth'
import { staffRights } from '@protocol/rules/staffRights'
import { liftBan } from '../auth/banAccount'
import { isBannedAt } from '../core/bans'
import { allowCasino, allowFun } from '../core/gamesAccess'
import { pageOf } from '../core/pages'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { isStaff } from '../people/isStaff'
import { personCalled } from '../people/personCalled'
import { banMicrophone } from '../voice/banMicrophone'
import { banByStaff, daysFor } from './bans'
import { gate, worksIn } from './gate'
import { findPeople, staffRecord, staffRow } from './staffUser'
import { wholeNumber } from './wholeNumber'

const HOUR_MS = 3_600_000
const LONGEST_HOURS = 8760

/** How the staff look after people: their accounts, microphones and games. */
export const area: Area = (service) => {
  const { clock, db, seed } = service
  // One of the three areas is enough to look people up, since each of them starts from a person.
  const onPeople = gate(service, worksIn('users', 'grants', 'games_access'))
  const onBans = gate(service, worksIn('users'))
  const onGames = gate(service, worksIn('games_access'))
  seed('bansByStaff', () => [])

  onPeople('GET /admin/users', ({ params }) => ({
    users: pageOf(findPeople(db, params.search ?? ''), params).rows.map((user) => staffRow(service, user)),
  }))
  onPeople('GET /admin/users/:id', ({ params }) => ({ user: staffRecord(service, personCalled(db, params.id)) }))

  onBans('PUT /admin/users/:id/ban', ({ user, params, body }) => {
    const person = underling(user, personCalled(db, params.id))
    // The text goes into the operator's record only. No reason is handed on for the banned person,
    // and there is neither topic nor title. A `duration` of null counts as 0, for good, which
    // `daysFor` refuses to those with a limit.
    banByStaff(service, user, person, { days: daysFor(user, body.duration), detail: String(body.reason ?? '') })
  })
  onBans('PUT /admin/users/:id/unban', ({ params }) => {
    const person = personCalled(db, params.id)
    // Asks the clock, so a ban that has run out counts as none.
    if (!isBannedAt(person, clock.now())) refuse('NOT_BANNED', 'Bu kullanıcı banlı değil.', 409)
    liftBan(person)
  })
  onBans('PUT /admin/users/:id/mic-ban', ({ user, params, body }) => {
    const person = underling(user, personCalled(db, params.id))
    // From 1 to 8760, so unlike an account ban this one can't be given for good with 0.
    const hours = wholeNumber(body.hours, 1, LONGEST_HOURS)
    if (person.micBanned) refuse('ALREADY_BANNED', 'Bu kullanıcının mikrofonu zaten banlı.', 409)
    // The end is a moment, not a length: 24 hours are 86,400,000 ms from now.
    banMicrophone(service, person, true, clock.now() + hours * HOUR_MS)
  })
  onBans('PUT /admin/users/:id/remove-mic-ban', ({ user, params }) => {
    const person = underling(user, personCalled(db, params.id))
    if (!person.micBanned) refuse('NOT_BANNED', 'Bu kullanıcının mikrofonu banlı değil.', 409)
    banMicrophone(service, person, false)
  })

  onGames('PUT /admin/users/:id/games-access', ({ params, body }) => {
    const person = personCalled(db, params.id)
    // Three states: true and false decide for this person, while null, or whatever else isn't a
    // boolean, takes the decision back.
    allowCasino(service, person, typeof body.gamesEnabled === 'boolean' ? body.gamesEnabled : null)
    return { gamesEnabled: person.gamesEnabled ?? null }
  })
  onGames('PUT /admin/users/:id/fun-games-access', ({ params, body }) => {
    const person = personCalled(db, params.id)
    // Only an explicit false shuts these games; an absent value opens them.
    allowFun(service, person, body.funGamesEnabled !== false)
    return { funGamesEnabled: staffRecord(service, person).funGamesEnabled }
  })
  onGames('PUT /admin/users/:id/gambling-exempt', ({ params, body }) => {
    const person = personCalled(db, params.id)
    const { exemptFromLaw } = db.gameRules
    // Only an explicit true exempts. Adding twice or deleting somebody who isn't in the set
    // changes nothing.
    if (body.gamblingBanExempt === true) exemptFromLaw.add(person._id)
    else exemptFromLaw.delete(person._id)
    // Read after the set has changed, so the answer shows the state that follows from it.
    const { gamblingBanExempt, gamesEnabled } = staffRecord(service, person)
    return { gamblingBanExempt, gamesEnabled }
  })
}

/** Only admins decide about colleagues, and nobody about themselves. */
function underling(by: SessionUser, person: SessionUser): SessionUser {
  // Compares the objects themselves, not their ids, so both have to be the same stored person for
  // the first half to match. The first half also stops admins from acting on themselves.
  if (person === by || (isStaff(person) && !staffRights(by).isAdmin)) {
    refuse('STAFF_PROTECTED', 'Ekipten birine bu işlem yapılamaz.', 403)
  }
  return person
}
