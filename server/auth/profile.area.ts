import type { Area } from '../core/service'
import { saveFile } from '../files/saveFile'
import { ageAt, refuseMinor, refuseNickname } from './accounts'
import { withBanFlags } from './bans'
import { defaultPictures } from './defaultPictures'

export const area: Area = ({ clock, db, openRoute, route }) => {
  route('GET /auth/me', ({ user, device }) => ({ user: withBanFlags(db, user, device, clock.now()) }), {
    bannedToo: true,
  })

  route('PUT /auth/profile', ({ user, device, body }) => {
    const { username, fullName, gender, dateOfBirth, country, bio, profileCompleted } = body
    if (username !== undefined) refuseNickname(db, username, user)
    if (dateOfBirth !== undefined) refuseMinor(dateOfBirth, clock.now())
    const age = dateOfBirth && ageAt(dateOfBirth, clock.now())
    const changes = { username, fullName, gender, dateOfBirth, age, location: country, bio, profileCompleted }
    Object.assign(user, Object.fromEntries(Object.entries(changes).filter(([, value]) => value !== undefined)))
    return { user: withBanFlags(db, user, device, clock.now()) }
  })

  openRoute('GET /auth/profile/default-images', () => ({ categories: defaultPictures }))

  route('POST /auth/profile/picture/upload', async ({ user, device, files }) => {
    user.profilePicture = await saveFile(files.profileImage, ['image', 'video'])
    return { user: withBanFlags(db, user, device, clock.now()) }
  })
}
