/*
 * Runs the profile routes over HTTP against a server started for these tests. The server and two
 * of its visitors are shared, so settings and pictures from one test are still there in the next,
 * and the order of the tests matters to anyone who adds one. Operator controls pressed on the
 * server switch approval on, approve what waits or lock a nickname, and the tests then read the
 * record again to see what others would get.
 */
import sharp from 'sharp'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { signIn, type Visitor } from '../room/visitor'
import { type RunningServer, startServer } from '../startServer'

let server: RunningServer
/**
 * Both are undefined until beforeAll has signed them in; the cast only settles their type.
 */
let [zeynep, burak] = [] as unknown as [Visitor, Visitor]

beforeAll(async () => {
  // Port 0 lets the system pick a free one, so runs side by side don't collide.
  server = await startServer({ port: 0 })
  zeynep = await signIn(server.address, 'zeynep')
  burak = await signIn(server.address, 'burak')
})
afterAll(() => server.stop())

const save = (who: Visitor, change: object) => who.send('PUT', '/auth/profile', change)
const me = async (who: Visitor) => (await who.send('GET', '/auth/me')).data.user

/** Black on the left, and a colour of its own on the right. */
const frame = (right: string) =>
  Buffer.from(`<svg width="40" height="20"><rect width="20" height="20"/>
    <rect x="20" width="20" height="20" fill="${right}"/></svg>`)
const pictures = {
  // Two frames, red and then green on the right half, joined as the pages of one animation.
  gif: () =>
    sharp([frame('#f00'), frame('#0f0')], { join: { animated: true } })
      .gif()
      .toBuffer(),
  png: () => sharp(frame('#00f')).png().toBuffer(),
}

async function upload(who: Visitor, kind: 'gif' | 'png', crop: Record<string, string> = {}) {
  const form = new FormData()
  for (const [name, value] of Object.entries(crop)) form.append(name, value)
  // The file is called .jpg whatever it holds, so the upload can't depend on a fitting name.
  form.append('profileImage', new Blob([new Uint8Array(await pictures[kind]())]), 'me.jpg')
  return who.send('POST', '/auth/profile/picture/upload', form)
}

test('a profile picture shows the part that was chosen; from VIP 5 it may move', async () => {
  // Fractions of the picture: of 40 by 20 pixels this keeps x from 20 to 40 at full height, which
  // is the coloured half.
  const half = { cropX: '0.5', cropY: '0', cropW: '0.5', cropH: '1' }
  const { user, pendingApproval } = (await upload(zeynep, 'gif', half)).data
  expect(pendingApproval).toBe(false)
  const picture = Buffer.from(await (await fetch(user.profilePicture)).arrayBuffer())
  expect(await sharp(picture).metadata()).toMatchObject({ width: 512, height: 512, pages: 2 })
  // Without further options sharp reads the first frame, which is red in the chosen half. The
  // black half would give a value near 0.
  expect((await sharp(picture).stats()).dominant.r).toBeGreaterThan(200)
  expect(await upload(burak, 'gif')).toMatchObject({ error: 'VIP_REQUIRED' })
})

test('new pictures and nicknames show once the staff has agreed', async () => {
  await server.control.press('New profile pictures wait for approval', { wait: true })
  await server.control.press('New nicknames wait for approval', { wait: true })
  const before = await me(burak)
  expect((await upload(burak, 'png')).data).toMatchObject({
    pendingApproval: true,
    user: { profilePicture: before.profilePicture, pendingProfilePictureAt: expect.any(String) },
  })
  expect(await upload(burak, 'png')).toMatchObject({ error: 'PICTURE_PENDING' })
  const renamed = { nicknamePending: true, user: { username: before.username, pendingNickname: 'Rüzgar' } }
  expect((await save(burak, { username: 'Rüzgar' })).data).toMatchObject(renamed)
  // With the old one, as a phone sends it that hasn't heard.
  expect((await save(burak, { username: before.username, bio: 'Selam' })).data).toMatchObject({
    nicknamePending: false,
    user: { bio: 'Selam', pendingNickname: 'Rüzgar' },
  })

  // One press settles both the picture and the nickname.
  await server.control.press('Approve what waits', { person: 'burak' })
  const after = await me(burak)
  expect(after.username).toBe('Rüzgar')
  expect(after).not.toHaveProperty('pendingProfilePictureAt')
  expect(after).not.toHaveProperty('pendingNickname')

  await server.control.press('No new nickname for some days', { person: 'burak', days: 2 })
  expect(await save(burak, { username: 'Fırtına', bio: 'Hoşça kal' })).toMatchObject({ error: 'NICKNAME_LOCKED' })
  // The refused nickname took the new bio with it: nothing of the form was saved.
  expect(await me(burak)).toMatchObject({ bio: 'Selam' })
})

test('a default picture takes the place of one that waits', async () => {
  await server.control.press('New profile pictures wait for approval', { wait: true })
  await upload(zeynep, 'png')
  const { categories } = (await zeynep.send('GET', '/auth/profile/default-images')).data
  expect([categories.male.length, categories.female.length]).toEqual([8, 8])
  const { filename, url } = categories.female[7]
  expect((await fetch(url)).status).toBe(200)
  const { user } = (await zeynep.send('PUT', '/auth/profile/picture/default', { imageFilename: filename })).data
  expect(user.profilePicture).toBe(url)
  // Nothing may be left to approve here, or the uploaded picture would replace the default one.
  await server.control.press('Approve what waits', { person: 'zeynep' })
  expect(await me(zeynep)).toMatchObject({ profilePicture: url })
})

test('an unchanged birthday never keeps anybody from saving the rest', async () => {
  const yeni = await signIn(server.address, 'yeni')
  const { dateOfBirth } = await me(yeni)
  // One month later is a real change, so the age check applies; the same date sent back below
  // passes without it.
  const younger = dateOfBirth.replace('-01-01', '-02-01')
  expect(await save(yeni, { dateOfBirth: younger, bio: 'Merhaba' })).toMatchObject({ error: 'UNDERAGE' })
  expect((await save(yeni, { dateOfBirth, location: 'Germany' })).data.user).toMatchObject({ location: 'Germany' })

  const deniz = await signIn(server.address, 'deniz')
  // A null birthday never reaches the age check, so the bio is saved.
  expect((await save(deniz, { dateOfBirth: null, bio: 'Merhaba' })).data.user).toMatchObject({ bio: 'Merhaba' })
})
