/*
 * Runs the creator calls against a real server, with visitors who send requests and `press` for
 * what the operator does. The tests follow applications from upload to decision, then the records
 * of stays in rooms, and last the list of supporters. Each test starts with its own server and
 * room, so roles, gifts and applications don't carry over. Inputs that a test leaves out of
 * `press` take the defaults of the control, which is why many decisions don't name `isApproved`.
 */
import type { AppNotification } from '@protocol/notifications'
import { beforeEach, expect, test } from 'vitest'
import { idOf } from '../people/samplePeople'
import { enterRoom, signIn, startWithRoom, type Visitor } from '../room/visitor'
import type { RunningServer } from '../startServer'

let server: RunningServer
let [ayse, can] = [] as unknown as [Visitor, Visitor]
let roomId = ''

beforeEach(async () => {
  ;({ server, ayse, can, roomId } = await startWithRoom('Çatı', 8))
  // Vitest runs a function returned from `beforeEach` as the cleanup after the test.
  return () => server.stop()
})

const press = (label: string, values: Record<string, string | number | boolean>) => server.control.press(label, values)
const photo = (name: string) => {
  const form = new FormData()
  form.append('file', new Blob([new Uint8Array([0x89, 0x50, 0x4e, 0x47, 13, 10, 26, 10, 0, 0, 0, 13])]), name)
  return form
}
/**
 * Gives the reference that a file field of an application expects. It belongs to the visitor who
 * uploaded it.
 */
const upload = async (who: Visitor): Promise<string> =>
  (await who.send('POST', '/auth/upload/file?folder=id-proofs', photo('id.png'))).data.url
const rolesOf = async (who: Visitor) => (await who.send('GET', '/auth/me')).data.user.businessRoles

/**
 * Answers that satisfy the usual form except for the ID photo, which each test has to upload
 * itself.
 */
const broadcaster = {
  ...{ realName: 'Can Schneider', birthDate: '1999-05-04', country: 'Germany', email: 'can@example.com' },
  ...{ phone: '+491700000000', time: 'evenings', experience: 'never', topics: ['music'], about: 'Gitarre und Witze' },
}

test('an application is checked, decided once, and brings the role with all that belongs to it', async () => {
  const idPhoto = await upload(can)
  // Gives the error code, or undefined when the application was taken. `values` replaces single
  // answers, so each call below can break one thing at a time.
  const apply = async (values: object, agencyInfo: object | null = { _id: idOf('Yıldız Ajansı') }) => {
    const applicationData = { ...broadcaster, idPhoto, ...values }
    return (
      await can.send('POST', '/economy/role/apply', { requestedRole: 'broadcaster', applicationData, agencyInfo })
    ).error
  }
  expect(await apply({ about: 'kurz' })).toBe('VALIDATION_ERROR')
  // Ayşe's upload exists, but Can may not use it as his own.
  expect(await apply({ idPhoto: await upload(ayse) })).toBe('VALIDATION_ERROR')
  // Passing null replaces the default agency, and a broadcaster has to name one.
  expect(await apply({}, null)).toBe('AGENCY_NOT_FOUND')
  expect(await apply({})).toBeUndefined()
  // The same wish again is refused because the first is now pending; the refused ones before it
  // had stored nothing.
  expect(await apply({})).toBe('APPLICATION_PENDING')

  await press('Decide an application', { person: 'can', role: 'broadcaster', isApproved: true })
  // Nothing is pending any more, so the second press finds no application and throws.
  await expect(press('Decide an application', { person: 'can', role: 'broadcaster' })).rejects.toThrow()
  expect(await rolesOf(can)).toEqual(['broadcaster'])
  expect((await can.send('GET', '/broadcaster/my-agency')).data.agency).toMatchObject({ name: 'Yıldız Ajansı' })
  const [news]: AppNotification[] = (await can.send('GET', '/notifications?page=1&limit=1')).data.notifications
  expect(news).toMatchObject({ type: 'role_change_approved', i18nKey: 'roleApproved' })
  // The newest comes first. The rejected one for `coindealer` comes with the sample data, as this
  // test never applies for that role.
  expect((await can.send('GET', '/economy/role/my-application')).data.applications).toMatchObject([
    { requestedRole: 'broadcaster', status: 'approved' },
    { requestedRole: 'coindealer', status: 'rejected', reviewNotes: expect.stringMatching(/\w/) },
  ])
})

test('whoever has joined an agency since they applied stays there', async () => {
  // The short form has one question, so the wish below needs no photo and no other answers.
  await press('Form of a role', { role: 'broadcaster', form: 'short' })
  const wish = { applicationData: { nickname: 'Can' }, agencyInfo: { _id: idOf('Yıldız Ajansı') } }
  await can.send('POST', '/economy/role/apply', { requestedRole: 'broadcaster', ...wish })
  // Joins another agency by invitation while the application still waits, which is the case that
  // `decideApplication` has to catch.
  await press('Invite to an agency', { person: 'can', agency: 'Ay Ajansı', offer: 'none' })
  const [invitation] = (await can.send('GET', '/agency/my-invitations')).data.invitations
  await can.send('PUT', `/agency/invitation/${invitation._id}/respond`, { response: 'accept' })
  await press('Decide as staff', { person: 'can' })

  // The refusal comes before anything is changed, so the agency from the invitation is still
  // there.
  await expect(press('Decide an application', { person: 'can', role: 'broadcaster' })).rejects.toThrow(/ajans/)
  expect((await can.send('GET', '/broadcaster/my-agency')).data.agency).toMatchObject({ name: 'Ay Ajansı' })
})

test('photos of IDs are for nobody else; the logo of a new agency is for everybody', async () => {
  const logo = await upload(ayse)
  // Fetched without signing in, as any stranger would who knows the URL.
  expect((await fetch(new URL(logo, server.address))).status).toBe(404)
  const applicationData = { agencyName: 'Deniz Feneri', description: 'Yeni sesler için.', logo }
  // For this role `agencyInfo` has no effect; the name of the new agency comes from
  // `applicationData`.
  const agencyInfo = { ...applicationData }
  await ayse.send('POST', '/economy/role/apply', { requestedRole: 'agency_owner', applicationData, agencyInfo })
  await press('Decide an application', { person: 'ayse', role: 'agency_owner' })
  expect(await rolesOf(ayse)).toEqual(['agency_owner'])
  const { agencies } = (await can.send('GET', '/agency/list')).data
  // Includes the agency just founded, which comes last in the list.
  expect(agencies).toHaveLength(13)
  expect(agencies.at(-1)).toMatchObject({ agencyName: 'Deniz Feneri', ownerName: 'Ayşe' })
})

test('what somebody does in rooms stands in their records, with what they got there', async () => {
  await press('Give or take a role', { person: 'ayse', role: 'broadcaster' })
  const deniz = await signIn(server.address, 'deniz')
  const [host, guest, giver] = [
    await enterRoom(ayse, roomId),
    await enterRoom(deniz, roomId),
    await enterRoom(can, roomId),
  ]
  // Taking a seat is what makes this stay "Speaking" further down.
  await deniz.send('POST', `/voice/rooms/${roomId}/seats/take`, { seatNumber: 2 })
  const rose = { giftId: idOf('gift Rose'), quantity: 2, context: 'room', roomId }
  // Each recipient gets the full quantity: 2 roses at 10 coins are 20 coins, which bring 10
  // diamonds to each of the two.
  await can.send('POST', '/mall/gifts/send', { ...rose, recipientId: [ayse.id, deniz.id] })
  await deniz.leave(roomId)

  // `toISOString` gives the date in UTC, the same days by which the records are counted.
  const today = new Date().toISOString().slice(0, 10)
  const sessionsOf = async (who: Visitor) =>
    (await who.send('GET', `/broadcaster/live-records?month=${today.slice(0, 7)}&date=${today}`)).data.daily.sessions
  // Ayşe is still in the room, so her stay has no end yet. Deniz has left, and of her sessions
  // only the first is compared.
  expect(await sessionsOf(ayse)).toMatchObject([{ type: 'Broadcasting', diamonds: 10, end: null }])
  expect((await sessionsOf(deniz))[0]).toMatchObject({ type: 'Speaking', diamonds: 10, end: expect.any(String) })
  expect((await can.send('GET', '/broadcaster/live-records')).error).toBe('NOT_BROADCASTER')
  for (const { socket } of [host, guest, giver]) socket.disconnect()
})

test('who gave while hidden stays unknown to those they support', async () => {
  await press('Give or take a role', { person: 'ayse', role: 'broadcaster' })
  await press('Give or take', { person: 'leyla', coins: 1000 })
  const leyla = await signIn(server.address, 'leyla')
  const give = (quantity: number) =>
    leyla.send('POST', '/mall/gifts/send', {
      ...{ giftId: idOf('gift Rose'), recipientId: ayse.id, quantity, context: 'room', roomId },
    })
  await ayse.join(roomId)
  // Leyla gives these 3 roses while hidden and the 2 below after she has come back visible. At 10
  // coins each that is 30 and 20.
  await give(3)
  await press('Come back hidden', { person: 'leyla', room: 'Çatı', isHidden: false })
  await give(2)

  const [, ...supporters] = (await ayse.send('GET', '/broadcaster/supporters?page=1&limit=20')).data.supporters
  // Two rows instead of one with 50 coins: a single row would reveal who the hidden giver was.
  expect(supporters).toMatchObject([
    { username: 'Hidden User 48213', totalCoinsSpent: 30 },
    { username: 'Leyla', totalCoinsSpent: 20 },
  ])
  // The name alone is not enough, as an id anywhere in the row would give her away too.
  expect(JSON.stringify(supporters[0])).not.toContain(leyla.id)
})
