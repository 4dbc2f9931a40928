/*
 * Serves the calls with which app staff keep order: bans with evidence, resets of names and
 * pictures, and closing rooms or sending people out. Handlers look up the person or room, check
 * what was sent and leave the deed to functions they share with other areas. Calls aimed at a
 * person go through `findGuest`, except for evidence, which needs a ban by the same colleague
 * instead.
 */
import type { SessionUser } from '@protocol/auth'
import { filesUnder } from '../core/forms'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { isStaff } from '../people/isStaff'
import { personCalled } from '../people/personCalled'
import { closeByForce, findRoom } from '../room/rooms'
import { addEvidence, banByStaff, daysFor } from './bans'
import { reasonOf, topicsIn } from './banTopics'
import { gate } from './gate'
import { removeByStaff } from './removeByStaff'
import { resetCover, resetNickname, resetPicture, resetRoomName } from './resets'

const LONGEST_DETAIL = 4000

/** Order in the rooms. Their security may send people out, and nothing else. */
export const area: Area = (service) => {
  const { db } = service
  const onOrder = gate(service, ({ isAppStaff }) => isAppStaff)
  // Wider than `onOrder` by the security of the rooms, and used for the kick alone.
  const onDoor = gate(service, ({ isAppStaff, isSecurity }) => isAppStaff || isSecurity)
  // English for whoever has no language stored.
  const languageOf = ({ _id }: SessionUser) => db.languages.get(_id) ?? 'en'

  /** Of those who hide, apps don't know that they belong to the staff. */
  function findGuest(id: string): SessionUser {
    // Refuses for admins too: colleagues can't be banned, reset or kicked through these calls,
    // whoever asks.
    const person = personCalled(db, id)
    return isStaff(person) ? refuse('STAFF_PROTECTED', 'Ekipten birine bu işlem yapılamaz.', 403) : person
  }

  onOrder('GET /mod/ban-categories', ({ user }) => topicsIn(languageOf(user)))
  onOrder('POST /mod/users/:id/ban', ({ user, params, body }) => {
    const person = findGuest(params.id)
    // Trimmed before it is measured, so spaces don't help a note over the minimum: '   uyarı   '
    // counts as 5 characters.
    const detail = String(body.detail ?? '').trim()
    if (detail.length > LONGEST_DETAIL) refuse('VALIDATION_ERROR', `Not en fazla ${LONGEST_DETAIL} karakter olabilir.`)
    const { topic, title } = reasonOf(body.category, body.titleKey, detail)
    // The record is kept in English, while the reason for the banned person is in their own
    // language. `daysFor` may refuse here, before anything has been changed.
    const ban = { days: daysFor(user, body.duration), topic: topic.en, title: title.en, detail }
    banByStaff(service, user, person, ban, topic[languageOf(person)])
  })
  // No look-up of the person is needed: an id without a ban by this colleague ends in
  // 'NOT_BANNED'.
  onOrder('POST /mod/users/:id/ban-evidence', ({ user, params, body }) =>
    addEvidence(service, user, params.id, filesUnder('files', body)),
  )
  onOrder('POST /mod/users/:id/reset-nick', ({ params }) => resetNickname(service, findGuest(params.id)))
  onOrder('POST /mod/users/:id/reset-avatar', ({ params }) => resetPicture(service, findGuest(params.id)))

  onDoor('POST /mod/rooms/:id/kick/:userId', ({ user, params }) =>
    removeByStaff(service, findRoom(db, params.id), findGuest(params.userId)._id, user),
  )
  onOrder('POST /mod/rooms/:id/close', ({ params }) => {
    const room = findRoom(db, params.id)
    // A room that is closed already is refused with 409, so `closeByForce` runs only on active
    // ones.
    if (!room.isActive) refuse('ROOM_CLOSED', 'Bu oda zaten kapalı.', 409)
    closeByForce(service, room)
  })
  onOrder('POST /mod/rooms/:id/reset-cover', ({ params }) => resetCover(service, findRoom(db, params.id)))
  onOrder('POST /mod/rooms/:id/reset-name', ({ params }) => resetRoomName(service, findRoom(db, params.id)))
}
