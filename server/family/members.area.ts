/*
 * Takes the requests by which people found and edit families, apply, answer, change roles, remove
 * others and leave. The checks and changes are left to the functions in members, except that
 * listing applications and replacing a family's emblem check the right here. A picture for a
 * family still to be founded is only remembered as that person's upload, and found accepts it
 * later by its address.
 */
import type { SentFile } from '../core/forms'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { receivePicture } from '../files/receivePicture'
import { applicantsOf, checkRight, findFamily } from './families'
import { answer, apply, describe, found, kick, leave, setRole } from './members'
import { keepPicture } from './pictures'
import { familyPerson, familyRecord } from './records'

/** People found families, come, rise and leave. */
export const area: Area = (service) => {
  const { db, route } = service

  // Without a file the request is refused before receivePicture is called.
  const receiveEmblem = (file: SentFile | undefined, body: object | undefined) =>
    receivePicture(file ?? refuse('NO_FILE', 'No picture has arrived.'), body, { use: 'emblems', mayMove: false })

  route('POST /family', ({ user, body }) => ({ family: familyRecord(db, found(service, user, body), user._id) }))
  route('PUT /family/:familyId/info', ({ user, params, body }) =>
    describe(db, user, findFamily(db, params.familyId), body),
  )
  route('POST /family/emblem', async ({ user, body, files }) => ({
    url: keepPicture(db, user, await receiveEmblem(files.emblem, body)),
  }))
  route('POST /family/:familyId/emblem', async ({ user, params, body, files }) => {
    const family = findFamily(db, params.familyId)
    // Checked before the upload is handled, so nobody without the right gets as far as
    // receivePicture.
    checkRight(family, user, 'edit')
    const url = await receiveEmblem(files.emblem, body)
    family.emblem = url
    return { url }
  })

  route('POST /family/:familyId/apply', ({ user, params }) => apply(service, user, findFamily(db, params.familyId)))
  route('GET /family/:familyId/applications', ({ user, params }) => {
    const family = findFamily(db, params.familyId)
    checkRight(family, user, 'manage')
    return { applications: applicantsOf(family).map(({ _id, userId }) => ({ _id, user: familyPerson(db, userId) })) }
  })
  // Only a literal true accepts. Anything else, 'true' as text or a missing field included,
  // declines and deletes the application.
  route('POST /family/applications/:applicationId/respond', ({ user, params, body }) =>
    answer(service, user, params.applicationId, body.accept === true),
  )
  route('POST /family/:familyId/kick', ({ user, params, body }) =>
    kick(service, user, findFamily(db, params.familyId), body.userId),
  )
  route('POST /family/:familyId/role', ({ user, params, body }) =>
    setRole(user, findFamily(db, params.familyId), body.userId, body.role),
  )
  route('POST /family/leave', ({ user }) => leave(service, user))
}
