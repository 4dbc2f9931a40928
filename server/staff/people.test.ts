/*
 * Tests the staff calls end to end: each test starts a server with a room, signs sample people in
 * and acts through HTTP, while guests in the room collect what the sockets tell them. Emre does
 * most of the staff's work, and Can is mostly the one it is about. Answers are compared at once,
 * whereas events are polled for, because they arrive in their own time. Controls of the operator
 * grant rights and move the clock.
 */
import { beforeEach, expect, test } from 'vitest'
import { idOf } from '../people/samplePeople'
import { enterRoom, type Guest, signIn, startWithRoom, type Visitor } from '../room/visitor'
import type { RunningServer } from '../startServer'

let server: RunningServer
/**
 * The empty array serves only to give the three their types; they are undefined until `beforeEach`
 * has run.
 */
let [ayse, can, emre] = [] as unknown as [Visitor, Visitor, Visitor]
let roomId = ''

beforeEach(async () => {
  ;({ server, ayse, can, roomId } = await startWithRoom('Çatı', 8))
  emre = await signIn(server.address, 'emre')
  // Vitest runs a function returned from `beforeEach` after the test, so each server is stopped
  // even when the test fails.
  return () => server.stop()
})

const press = (label: string, values: Record<string, string | number | boolean>) => server.control.press(label, values)
/**
 * Undefined when the call went through, which is how the tests state success.
 */
const errorOf = async (who: Visitor, method: string, path: string, body?: object) =>
  (await who.send(method, path, body)).error
/**
 * `toMatchObject` wants arrays of equal length, so this also fails on an event too many or in
 * another order.
 */
const hears = (guest: Guest, event: Parameters<Guest['about']>[0], news: object[]) =>
  expect.poll(() => guest.about(event)).toMatchObject(news)
const recordOf = async ({ id }: Visitor) => (await emre.send('GET', `/admin/users/${id}`)).data.user
/**
 * One notification per page, so what comes back is the first of the list.
 */
const latestNews = async (who: Visitor) =>
  (await who.send('GET', '/notifications?page=1&limit=1')).data.notifications[0]

/**
 * The server judges evidence by its content and not by its name, so these bytes have to pass as a
 * picture or video.
 */
const photo = new Uint8Array([0x89, 0x50, 0x4e, 0x47, 13, 10, 26, 10, 0, 0, 0, 13])
function evidence(count: number) {
  const form = new FormData()
  for (let i = 0; i < count; i++) form.append('files', new Blob([photo]), 'evidence.png')
  return form
}

test('a ban ends seat, visit and line, and lifts itself in time; only the operator learns the details', async () => {
  const [host, guest] = [await enterRoom(ayse, roomId), await enterRoom(can, roomId)]
  await can.send('POST', `/voice/rooms/${roomId}/seats/take`, { seatNumber: 2 })
  const ban = `/mod/users/${can.id}/ban`
  // The title 'other' needs a note of at least 10 characters; this one has 15.
  const insult = { category: 'insult', titleKey: 'other', detail: 'Üç kez uyarıldı', duration: 7 }

  // Evidence needs a ban to belong to, so before the ban it is refused.
  expect(await errorOf(emre, 'POST', `${ban}-evidence`, evidence(1))).toBe('NOT_BANNED')
  // Eleven characters with the spaces, five without them, and the server counts the five.
  expect(await errorOf(emre, 'POST', ban, { ...insult, detail: '   uyarı   ' })).toBe('VALIDATION_ERROR')
  expect(await errorOf(emre, 'POST', ban, insult)).toBeUndefined()
  expect(await errorOf(emre, 'POST', ban, insult)).toBe('ALREADY_BANNED')
  // Can hears the topic in English, the language for those who have none stored, and nothing of
  // the note.
  await hears(guest, 'account:banned', [{ message: 'Insults and hate speech' }])
  await hears(host, 'room:seat_left', [{ userId: can.id }])
  await hears(host, 'room:user_left', [{ userId: can.id }])
  // Being banned ends the connection too, not just the visit to the room.
  await expect.poll(() => guest.socket.connected).toBe(false)
  expect(await errorOf(can, 'GET', '/games/config')).toBe('ACCOUNT_BANNED')

  expect(await errorOf(emre, 'POST', `${ban}-evidence`, evidence(3))).toBeUndefined()
  // 3 + 3 is more than the 5 a ban may hold. The second batch is refused whole, so the operator
  // still sees 3 files below.
  expect(await errorOf(emre, 'POST', `${ban}-evidence`, evidence(3))).toBe('TOO_MANY_FILES')
  const { bans } = await (await fetch(`${server.address}operator/state`)).json()
  expect(bans).toMatchObject([
    { by: 'emre', about: 'can', days: 7, reason: expect.stringContaining('Üç kez'), files: 3 },
  ])
  const file = await fetch(`${server.address}operator/evidence/${bans[0]._id}/2`)
  // The operator gets back the very bytes that were sent.
  expect(new Uint8Array(await file.arrayBuffer())).toEqual(photo)

  // 7 × 24 × 60 = 10,080 minutes, the length of the ban, after which nobody has to lift it.
  await press('Move the clock', { minutes: 7 * 24 * 60 })
  can = await signIn(server.address, 'can')
  expect(await errorOf(can, 'GET', '/games/config')).toBeUndefined()
})

test('nobody bans for longer than they may, nor their colleagues by the shield', async () => {
  await press('Rights of staff', { person: 'elif', areas: 'users security_guard', maxBanDays: 3 })
  const elif = await signIn(server.address, 'elif')
  const spam = (duration: number) => ({ category: 'spam', titleKey: 'links', duration })
  const banCan = `/mod/users/${can.id}/ban`
  const panel = { reason: 'Çalışan Paneli', duration: null }
  // 0 means for good and so exceeds every limit; 4 is just one day over the 3 allowed.
  expect(await errorOf(elif, 'POST', banCan, spam(0))).toBe('BAN_TOO_LONG')
  expect(await errorOf(elif, 'POST', banCan, spam(4))).toBe('BAN_TOO_LONG')
  // The panel sends null for good, which is read as 0 and meets the same limit.
  expect(await errorOf(elif, 'PUT', `/admin/users/${can.id}/ban`, panel)).toBe('BAN_TOO_LONG')
  // The same body as before, yet another error: rank is checked before the length of the ban.
  expect(await errorOf(elif, 'PUT', `/admin/users/${emre.id}/ban`, panel)).toBe('STAFF_PROTECTED')
  // Emre is refused here too, since the calls under /mod protect colleagues from everybody.
  expect(await errorOf(emre, 'POST', `/mod/users/${elif.id}/ban`, spam(1))).toBe('STAFF_PROTECTED')
  expect(await errorOf(emre, 'POST', `/mod/rooms/${roomId}/kick/${elif.id}`)).toBe('STAFF_PROTECTED')
  // Exactly the limit still passes.
  expect(await errorOf(elif, 'POST', banCan, spam(3))).toBeUndefined()
  await errorOf(emre, 'PUT', `/admin/users/${elif.id}/mic-ban`, { reason: '', hours: 24 })
  // Elif is refused twice over, as the person herself and as no admin. The check comes before the
  // look at her microphone.
  expect(await errorOf(elif, 'PUT', `/admin/users/${elif.id}/remove-mic-ban`)).toBe('STAFF_PROTECTED')
})

test('a silenced microphone, games, levels, IDs, names and pictures: whoever it is about feels it at once', async () => {
  // Can has to be in the room before anything happens, since the guest gathers the events as they
  // come.
  const guest = await enterRoom(can, roomId)
  const set = (path: string, body?: object) => errorOf(emre, 'PUT', `/admin/users/${can.id}/${path}`, body)
  expect(await set('mic-ban', { reason: '', hours: 24 })).toBeUndefined()
  // 1,440 minutes are the 24 hours of the ban. The microphone comes back by itself, and that is
  // told as well.
  await press('Move the clock', { minutes: 24 * 60 })
  await hears(guest, 'account:mic_banned', [{ micBanned: true }, { micBanned: false }])
  await press('Back to the true time', {})

  await set('games-access', { gamesEnabled: false })
  await set('fun-games-access', { funGamesEnabled: false })
  await hears(
    guest,
    'games:access',
    ['casino', 'fun'].map((kind) => ({ kind, disabled: true })),
  )
  expect((await can.send('GET', '/games/config')).data).toMatchObject({ gamesOff: true, funOff: true })
  // Ayşe shows that the switches are Can's alone and not the whole service's.
  expect((await ayse.send('GET', '/games/config')).data).toMatchObject({ gamesOff: false, funOff: false })

  // Levels go from 0 to 300, and -1 is refused before anything is set.
  expect(await set('level', { wealthLevel: -1 })).toBe('VALIDATION_ERROR')
  await set('level', { wealthLevel: 60 })
  expect(await latestNews(can)).toMatchObject({ type: 'level_up', data: { level: 60 } })
  // A level that is given starts at its very beginning, with no points gathered in it yet.
  expect((await can.send('GET', '/level/me')).data.lifetimeWealth).toMatchObject({ level: 60, expInThisLevel: 0 })
  await set('level', { wealthLevel: 3 })
  // A rise is told as 'level_up', a fall as a message with both levels: wealth 3, and charming
  // still at its 1.
  expect(await latestNews(can)).toMatchObject({ type: 'admin_message', message: expect.stringContaining('3 · 1') })

  const idOfCan = `/admin/special-id/assign/${can.id}`
  const check = async (value: string) =>
    (await emre.send('POST', '/admin/special-id/check', { value, userId: can.id })).data
  // Typed in small letters and still found, as the server turns the value into capitals first.
  expect(await check('tr8800')).toMatchObject({ available: false, reason: 'TAKEN', holder: { username: 'Zeynep' } })
  // A plain player ID is as taken as a special one, because both lead to a person.
  expect(await check('1000001')).toMatchObject({ reason: 'TAKEN', holder: { username: 'Ayşe' } })
  expect(await errorOf(emre, 'POST', idOfCan, { value: 'TR8800', days: 0 })).toBe('ID_TAKEN')
  // Stored without the spaces and in capitals, as the record shows next.
  expect(await errorOf(emre, 'POST', idOfCan, { value: ' tr77 ', days: 0 })).toBeUndefined()
  expect(await recordOf(can)).toMatchObject({ specialId: { value: 'TR77' } })
  expect(await errorOf(emre, 'DELETE', idOfCan)).toBeUndefined()
  // The first call took the ID away, so nothing is left for the second.
  expect(await errorOf(emre, 'DELETE', idOfCan)).toBe('NO_SPECIAL_ID')

  await emre.send('POST', `/mod/users/${can.id}/reset-nick`)
  await emre.send('POST', `/mod/users/${can.id}/reset-avatar`)
  const name = 'user1000002'
  // Two changes, two events: the second brings the picture and still carries the new name.
  await hears(guest, 'room:participant_updated', [
    { name },
    { name, avatar: expect.stringContaining('/art/profiles/') },
  ])
})

test('a reward comes once, also to whoever is named twice', async () => {
  // The second and third both lead to Zeynep, who is found once; '99' leads to nobody.
  const ids = ['1000001', '1000007', 'TR8800', '99']
  const { found, notFound } = (await emre.send('POST', '/admin/users/resolve', { ids })).data
  expect([found, notFound]).toMatchObject([[{ username: 'Ayşe' }, { username: 'Zeynep' }], ['99']])

  // Can is named twice on purpose. `reward` is spread last, so a test could override the defaults
  // too.
  const give = async (reward: object) =>
    (
      await emre.send('POST', '/admin/rewards/grant', {
        durationDays: 7,
        quantity: 5,
        userIds: [can.id, can.id],
        ...reward,
      })
    ).error
  const laurel = { kind: 'frame', refId: idOf('frame Golden Laurel') }
  expect(await give(laurel)).toBeUndefined()
  // The id is a frame's, so it isn't found among the cars: kind and id have to fit together.
  expect(await give({ ...laurel, kind: 'car' })).toBe('ITEM_NOT_FOUND')
  expect(await give({ kind: 'specialId', refId: idOf('pattern AABB') })).toBeUndefined()
  const { stock } = (await can.send('GET', '/rewards/stock')).data
  // Two entries and no more: the refused car left nothing, and being named twice gave neither a
  // second entry nor a quantity of 10.
  expect(stock).toMatchObject([
    { kind: 'frame', label: 'Golden Laurel', quantity: 5, durationDays: 7 },
    { kind: 'specialId', quantity: 5 },
  ])

  // The second entry is the special ID. For whoever receives it, it turns into a voucher that
  // keeps the pattern and the 7 days.
  await can.send('POST', '/rewards/send', { stockId: stock[1]._id, recipientId: ayse.id })
  expect((await ayse.send('GET', '/special-id/vouchers')).data.vouchers).toMatchObject([
    { patternCode: 'AABB', days: 7 },
  ])
})
