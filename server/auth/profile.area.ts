/*
 * Serves the signed-in person's own record and the changes they make to it: profile fields, a
 * default picture or an uploaded one. The handlers write straight into the user object they are
 * given and answer with recordOf, which adds the ban flags as of the present time. In a profile
 * change the nickname and the birthday are checked before anything is stored.
 */
import type { ProfileChange, SessionUser } from '@protocol/auth'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { receivePicture } from '../files/receivePicture'
import { isVip5 } from '../people/isVip5'
import { ageAt, refuseMinor } from './accounts'
import { refuseSecondPicture, takePicture, withdrawPicture } from './approvals'
import { withBanFlags } from './bans'
import { defaultPictures } from './defaultPictures'
import { refuseNewNickname, takeNickname } from './nicknames'

export const area: Area = (service) => {
  const { clock, db, openRoute, route } = service
  const recordOf = (user: SessionUser, device: string) => withBanFlags(db, user, device, clock.now())

  route('GET /auth/me', ({ user, device }) => ({ user: recordOf(user, device) }), { bannedToo: true })

  route('PUT /auth/profile', ({ user, device, body }) => {
    // A username equal to the present one counts as not sent, so a form that repeats it leaves a
    // waiting nickname alone.
    const nickname = body.username === user.username ? undefined : body.username
    if (nickname !== undefined) refuseNewNickname(service, user, nickname)
    // Before takeNickname, so that a refused birthday doesn't leave a new nickname behind.
    const birthday = newBirthday(user, body, clock.now())

    const { fullName, gender, country, location = country, bio, profileCompleted } = body
    const nicknamePending = nickname !== undefined && takeNickname(service, user, nickname)
    const changes = Object.entries({ fullName, gender, location, bio, profileCompleted })
    // Fields that weren't sent keep their value, while null and false are written. The birthday
    // bypasses the filter because undefined in it is meant to clear the field.
    Object.assign(user, Object.fromEntries(changes.filter(([, value]) => value !== undefined)), birthday)
    return { user: recordOf(user, device), nicknamePending }
  })

  openRoute('GET /auth/profile/default-images', () => ({ categories: defaultPictures }))

  route('PUT /auth/profile/picture/default', ({ user, device, body }) => {
    const all = Object.values(defaultPictures).flat()
    const chosen = all.find(({ filename }) => filename === body.imageFilename)
    // An unknown file name ends the call before the assignment, so the present picture stays.
    user.profilePicture = chosen?.url ?? refuse('NOT_FOUND', 'This picture is no longer there.', 404)
    // It would take the place of what they have chosen since.
    withdrawPicture(service, user)
    return { user: recordOf(user, device) }
  })

  route('POST /auth/profile/picture/upload', async ({ user, device, body, files }) => {
    refuseSecondPicture(user)
    const file = files.profileImage ?? refuse('NO_FILE', 'No file has arrived.')
    const picture = await receivePicture(file, body, { use: 'profile pictures', mayMove: isVip5(user) })
    // Another one may have arrived meanwhile.
    refuseSecondPicture(user)
    const pendingApproval = takePicture(service, user, picture)
    return { user: recordOf(user, device), pendingApproval }
  })
}

/** Apps send the old one with every change. Whoever was let in too young can still save the rest. */
function newBirthday(user: SessionUser, { dateOfBirth }: ProfileChange, now: number): Partial<SessionUser> {
  // A null for somebody without a birthday counts as unchanged too.
  if (dateOfBirth === undefined || (dateOfBirth ?? undefined) === user.dateOfBirth) return {}
  if (dateOfBirth === null) return { dateOfBirth: undefined, age: undefined }
  refuseMinor(dateOfBirth, now)
  return { dateOfBirth, age: ageAt(dateOfBirth, now) }
}
