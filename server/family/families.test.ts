/*
 * Tests the rules of families over HTTP and sockets: who may do what, applying and joining,
 * founding, heat, and who is shown in rooms. A fresh server is started for each test, so the steps
 * inside a test build on each other but never on another test. The operator's `press` brings
 * people into the needed role or moves the clock, and the checks then look through the eyes of a
 * particular person, since answers differ by viewer.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { idOf } from '../people/samplePeople'
import { enterRoom, signIn, startForTwo, type Visitor } from '../room/visitor'
import type { RunningServer } from '../startServer'

const owls = idOf('Gece Kuşları')
const moon = idOf('Ay Işığı')

let server: RunningServer
let [ayse, can] = [] as unknown as [Visitor, Visitor]

beforeEach(async () => {
  ;({ server, ayse, can } = await startForTwo())
})
afterEach(() => server.stop())

const press = (label: string, fields: Record<string, string | number | boolean>) => server.control.press(label, fields)
const detail = async (who: Visitor, id = owls) => (await who.send('GET', `/family/${id}`)).data
const namesIn = async (who: Visitor) =>
  (await detail(who)).members.map(({ user }: { user: { username: string } }) => user.username)
/**
 * Undefined when the answer carries no list, as opposed to an empty list. The deed 'see
 * applications' relies on that difference.
 */
const applications = async (who: Visitor): Promise<{ _id: string }[]> =>
  (await who.send('GET', `/family/${owls}/applications`)).data?.applications

test.each([
  { as: 'outsider', may: ['apply'] },
  { as: 'apply', may: ['apply'] },
  { as: 'member', may: ['see tasks', 'leave'] },
  {
    as: 'admin',
    may: [
      'see tasks',
      'see applications',
      'accept',
      'remove a member',
      'remove a message',
      'invite to a battle',
      'leave',
    ],
  },
  {
    as: 'patriarch',
    may: [
      'see tasks',
      'edit',
      'see applications',
      'accept',
      'promote',
      'demote',
      'remove a member',
      'remove an admin',
      'remove a message',
      'invite to a battle',
    ],
  },
])('what somebody may do as $as', async ({ as, may }) => {
  // These two are the targets of the deeds below: Elif is the admin to remove, Deniz the member to
  // promote, demote and remove.
  await press('Join a family', { person: 'elif', family: 'Gece Kuşları', as: 'admin' })
  await press('Join a family', { person: 'deniz', family: 'Gece Kuşları', as: 'member' })
  if (as === 'outsider') await press('Leave the family', { person: 'can' })
  else await press('Join a family', { person: 'can', family: 'Gece Kuşları', as })
  // Read by `ayse`, so the ids of an application and a message are at hand even where `can` may
  // not see them. What is refused then fails for want of a right, not of an id.
  const [{ _id: application } = { _id: '' }] = await applications(ayse)
  const { messages } = (await ayse.send('GET', '/family/chat/history')).data
  const socket = can.connect()

  // A refusal becomes false instead of an error, so the run goes on to the next deed.
  const post = async (path: string, body?: object) => (await can.send('POST', path, body)).status === 200
  const setRole = (role: string) => post(`/family/${owls}/role`, { userId: idOf('deniz'), role })
  const words = { name: 'Baykuşlar', announcement: '' }
  // Each needs what the ones before it have left.
  const deeds: [string, () => Promise<boolean>][] = [
    ['see tasks', async () => (await can.send('GET', '/family/tasks')).data.tasks.length > 0],
    ['edit', async () => (await can.send('PUT', `/family/${owls}/info`, words)).status === 200],
    ['see applications', async () => (await applications(can)) !== undefined],
    ['accept', () => post(`/family/applications/${application}/respond`, { accept: true })],
    ['promote', () => setRole('admin')],
    ['demote', () => setRole('member')],
    ['remove a member', () => post(`/family/${owls}/kick`, { userId: idOf('deniz') })],
    ['remove an admin', () => post(`/family/${owls}/kick`, { userId: idOf('elif') })],
    [
      'remove a message',
      async () => (await socket.emitWithAck('family:delete_message', { messageId: messages[0]._id })).ok,
    ],
    ['invite to a battle', () => post(`/family/${moon}/battle`)],
    ['apply', () => post(`/family/${owls}/apply`)],
    ['leave', () => post('/family/leave')],
  ]
  const done: string[] = []
  // One after another, never at once: Deniz has to be a member again before being removed as one,
  // and leaving comes last because it ends the rights that the other deeds need. `done` keeps this
  // order, so `may` has to list the deeds in the same order.
  for (const [name, run] of deeds) if (await run()) done.push(name)
  socket.close()
  expect(done).toEqual(may)
})

test('somebody applies to two families and joins one; managers hear of it, others see no applicants', async () => {
  const deniz = await signIn(server.address, 'deniz')
  for (const id of [owls, moon]) await deniz.send('POST', `/family/${id}/apply`)
  // Applicants see themselves among the members, while a plain member does not see them.
  expect(await namesIn(deniz)).toContain('Deniz')
  expect(await namesIn(can)).not.toContain('Deniz')
  // An application is not yet a membership, so their own family is still null.
  expect((await deniz.send('GET', '/family/me')).data.family).toBeNull()
  const { family } = await detail(ayse)
  // The applicants are counted apart and are not part of `memberCount`.
  expect(family).toMatchObject({ pendingApplications: 4, memberCount: 12 })

  // The newest application stands last, which makes it the one just sent.
  const own = (await applications(ayse)).at(-1)
  const accept = async () =>
    (await ayse.send('POST', `/family/applications/${own?._id}/respond`, { accept: true })).error
  // The two calls run in turn. The first uses the application up, so the second finds none.
  expect([await accept(), await accept()]).toEqual([undefined, 'APPLICATION_NOT_FOUND'])
  expect(await namesIn(can)).toContain('Deniz')
  expect((await deniz.send('POST', `/family/${moon}/apply`)).error).toBe('ALREADY_IN_FAMILY')
  const zeynep = await signIn(server.address, 'zeynep')
  expect((await detail(zeynep, moon)).family.pendingApplications).toBe(0)

  await deniz.send('POST', '/family/leave')
  // The newest comes first, so leaving stands before joining.
  const { notifications } = (await ayse.send('GET', '/notifications?page=1&limit=2')).data
  expect(notifications.map(({ message }: { message: string }) => message)).toEqual([
    'Deniz left your family',
    'Deniz joined your family',
  ])
})

test('who founds a family leads it; names exist once, and pictures of others are not taken', async () => {
  const [mert, nehir] = await Promise.all(['mert', 'nehir'].map((name) => signIn(server.address, name)))
  const found = async (who: Visitor | undefined, name: string, emblem?: string) =>
    who?.send('POST', '/family', { name, announcement: '', emblem })
  // The wealth is too low here; the answer also names the level that is required.
  expect(await found(nehir, 'Lodos')).toMatchObject({ error: 'WEALTH_TOO_LOW', data: { required: 5 } })
  // In turn: one letter after trimming, 13 letters, and a taken name written without capitals and
  // Turkish letters, which still counts as the same name.
  const refused = [' L ', 'W'.repeat(13), 'gece kuslari'].map(async (name) => (await found(mert, name))?.error)
  expect(await Promise.all(refused)).toEqual(['NAME_REQUIRED', 'NAME_TOO_LONG', 'NAME_TAKEN'])
  // An address on this very server is not enough; the picture must be one that the founder has
  // uploaded.
  expect((await found(mert, 'Lodos', `${server.address}files/secret.jpg`))?.error).toBe('WRONG_PICTURE')
  await press('Families on or off', { isOn: false })
  // The same name and person succeed once families are on again, so the refusal comes from the
  // switch alone.
  expect((await found(mert, 'Lodos'))?.error).toBe('FAMILY_DISABLED')
  await press('Families on or off', { isOn: true })
  // The blanks around the name are gone in what is stored.
  expect((await found(mert, ' Lodos '))?.data.family).toMatchObject({ name: 'Lodos', level: 1, memberCount: 1 })
  expect((await mert?.send('GET', '/family/me'))?.data.membership).toEqual({ role: 'patriarch' })
  expect((await found(mert, 'Poyraz'))?.error).toBe('ALREADY_IN_FAMILY')
})

test('what members do brings heat once a day, and the family rises', async () => {
  const heat = async (who = ayse) => (await detail(who)).family.heat
  const write = () => press('Numbered messages', { person: 'ayse', from: 'can', count: 10, perSecond: 1000 })
  await write()
  await expect.poll(() => heat()).toBe(500)
  expect((await detail(ayse)).family).toMatchObject({ level: 2, maxMembers: 80 })
  // The same ten messages on the same day. If they counted again, the total below would be higher
  // than 540.
  await write()

  // Half an hour on a seat, until the next day.
  const room = await enterRoom(can, idOf('Sekiz'))
  await can.send('POST', `/voice/rooms/${idOf('Sekiz')}/seats/take`, { seatNumber: 8 })
  await press('Move the clock', { minutes: 24 * 60 })
  // By then her sign-in has run out. The new one counts, too.
  const later = await signIn(server.address, 'ayse')
  // The 500 from the first day plus 40 for the time on the seat and the new sign-in.
  await expect.poll(() => heat(later)).toBe(540)
  await press('Back to the true time', {})
  room.socket.close()
  // Turning the clock back does not take away heat that was gained, and the first sign-in of
  // `ayse` is valid again.
  expect(await heat()).toBe(540)
  const { members } = (await ayse.send('GET', `/family/${owls}/contribution?period=all`)).data
  expect(members[0]).toMatchObject({ rank: 1, user: { username: 'Can' } })
})

test('members who hide or cannot be found stand in no room', async () => {
  const roomsOf = async () =>
    (await can.send('GET', `/family/${owls}/rooms`)).data.rooms.flatMap((room: { members: { username: string }[] }) =>
      room.members.map(({ username }) => username),
    )
  // All three enter the same room as members of the family, so only their own settings can make
  // the difference.
  for (const person of ['elif', 'leyla', 'arda']) {
    await press('Join a family', { person, family: 'Gece Kuşları', as: 'member' })
    await press('In a room', { room: 'Sekiz', person, way: 'enter' })
  }
  const names = await roomsOf()
  // Elif is the counter-check: without her, an empty list would pass the next line as well.
  expect(names).toContain('Elif')
  expect(names.filter((name: string) => ['Leyla', 'Arda'].includes(name))).toEqual([])
})
