/*
 * Plays guardian tokens, confidants, paging and deadlines through a running server, as apps would.
 * Each test gets its own server with Ayşe and Can signed in, and the helpers send requests for
 * them or press the server's controls. What is expected rests on the sample guardians and on
 * starting balances, so a change there can break tests here.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { CLOSE_FRIEND_OP, GUARDIAN_OP, type GuardianRelation } from '@protocol/guardians'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { idOf } from '../people/samplePeople'
import { enterRoom, signIn, startForTwo, type Visitor } from '../room/visitor'
import type { RunningServer } from '../startServer'
import { guardianTokens } from './guards'

let server: RunningServer
let [ayse, can] = [] as unknown as [Visitor, Visitor]

beforeEach(async () => {
  ;({ server, ayse, can } = await startForTwo())
})
afterEach(() => server.stop())

const press = (label: string, fields: Record<string, string | number>) => server.control.press(label, fields)
const coinsOf = async (who: Visitor) => (await who.send('GET', '/economy/wallet')).data.wallet.yuvoCoins
/**
 * Gives the error if there is one, else the data, so that one comparison covers both outcomes.
 * `body` is spread last and can replace `guardianUid`, which the case of asking oneself needs.
 */
const change = async (who: Visitor, other: { id: string }, body: object) => {
  const { data, error } = await who.send('POST', '/guardian/relation-op', { guardianUid: other.id, ...body })
  return error ?? data
}
const between = async (who: Visitor, other: Visitor): Promise<GuardianRelation[]> =>
  (await who.send('GET', `/guardian/pair/${other.id}`)).data.relations
const guardiansOf = async (viewer: Visitor, owner: { id: string }, startIndex = 0) =>
  (await viewer.send('GET', `/guardian/user/${owner.id}?startIndex=${startIndex}`)).data
/**
 * Rounded up, for a few milliseconds have passed since the deadline was set: 6.9999 days still
 * count as 7.
 */
const daysOf = ({ deadline }: GuardianRelation) => Math.ceil((Date.parse(deadline ?? '') - Date.now()) / 86_400_000)

// `giftId` is the place in the list, so a token added to `guardianTokens` is tested without
// another line here.
test.each(guardianTokens.map((token, giftId) => ({ ...token, giftId })))(
  'the coins of token $giftId add up, whatever becomes of it',
  async ({ giftId, relateType, price, days }) => {
    const zeynep = await signIn(server.address, 'zeynep')
    const start = await coinsOf(zeynep)
    // Measured against the balance at the start, so every step below checks the sum of all that
    // came before it.
    const paid = async () => start - (await coinsOf(zeynep))
    const token = { op: GUARDIAN_OP.APPLY, relateType, giftId }
    const buy = (idempotencyKey?: string) => change(zeynep, can, { ...token, idempotencyKey })
    const { ACCEPT, CANCEL, DELETE, REFUSE } = GUARDIAN_OP

    // Pressed twice, and once more after a lost answer.
    expect([await buy('one'), await buy('one'), await buy('two')]).toEqual([
      {},
      { alreadyProcessed: true },
      'PENDING_INVITE',
    ])
    // Three presses, one price: the repeated key and the question still waiting both cost nothing.
    expect(await paid()).toBe(price)
    // Whoever asked can't say yes in the other's place.
    expect(await change(zeynep, can, { op: ACCEPT, relateType })).toBe('STATE_CHANGED')
    await change(can, zeynep, { op: REFUSE, relateType })
    expect(await paid()).toBe(0)

    await buy()
    await change(zeynep, can, { op: CANCEL, relateType })
    // The withdrawn token is gone, so a late yes finds nothing and takes no coins.
    expect(await change(can, zeynep, { op: ACCEPT, relateType })).toBe('STATE_CHANGED')
    expect(await paid()).toBe(0)

    await buy()
    await change(can, zeynep, { op: ACCEPT, relateType })
    // Longer at once.
    await buy()
    // The second purchase needed no answer. For token 0 that makes a value of 200, 14 days and 200
    // coins paid.
    const relations = await between(can, zeynep)
    expect(relations).toMatchObject([{ status: 'active', relateType, guardianValue: 2 * price }])
    expect(relations.map(daysOf)).toEqual([2 * days])
    expect(await paid()).toBe(2 * price)

    await change(can, zeynep, { op: DELETE, relateType })
    expect(await change(can, zeynep, { op: DELETE, relateType })).toBe('STATE_CHANGED')
    // Ending it took `END_PRICE` from Can once, 1000 - 200 = 800, and the second try took nothing.
    // Zeynep's coins don't come back, for the relation had been accepted.
    expect([await between(can, zeynep), await coinsOf(can), await paid()]).toEqual([[], 800, 2 * price])
  },
)

// Token 2 belongs to type 5, place 9 is past the end of the list, and token 4 costs 5000 while Can
// has 1000.
test.each([
  ['a token of another type', { relateType: 3, giftId: 2 }, 'VALIDATION_ERROR'],
  ['a token that is not there', { relateType: 3, giftId: 9 }, 'VALIDATION_ERROR'],
  ['too few coins', { relateType: 3, giftId: 4 }, 'INSUFFICIENT_BALANCE'],
  ['oneself', { relateType: 3, giftId: 0, guardianUid: idOf('can') }, 'USER_NOT_FOUND'],
])('costs nothing: %s', async (_name, wish, error) => {
  expect(await change(can, ayse, { op: GUARDIAN_OP.APPLY, ...wish })).toBe(error)
  expect(await coinsOf(can)).toBe(1000)
})

test('the confidant stays until the next has accepted, and is the first of all', async () => {
  const confide = (who: Visitor, other: Visitor, opt: number) =>
    who.send('POST', '/guardian/close-friend', { opt, targetId: other.id })
  // One name for each relation that carries the mark, so a confidant with two relations appears
  // twice.
  const confidants = async () => {
    const { guardians } = await guardiansOf(can, ayse)
    return guardians.flatMap(({ closeFriend, partner }: GuardianRelation) => (closeFriend ? partner?.username : []))
  }
  // No guard joins these two yet. The same question goes through once the control below has made
  // one.
  expect((await confide(can, ayse, CLOSE_FRIEND_OP.APPLY)).error).toBe('STATE_CHANGED')

  await press('Value of a guardian', { person: 'can', with: 'ayse', relation: 'Koruyucu', value: 10 })
  await confide(can, ayse, CLOSE_FRIEND_OP.APPLY)
  expect(await between(ayse, can)).toMatchObject([{ closeFriendRequestBy: can.id, closeFriend: false }])
  // Asking alone moves nothing: Zeynep is still there, once for type 5 and once for type 6.
  expect(await confidants()).toEqual(['Zeynep', 'Zeynep'])
  await confide(ayse, can, CLOSE_FRIEND_OP.ACCEPT)
  expect(await confidants()).toEqual(['Can'])
  // A value of 10 is only the first tier, yet it comes before Zeynep's 120,000, because confidants
  // lead the list.
  expect((await guardiansOf(can, ayse)).guardians[0]).toMatchObject({ relateLevel: 1, partner: { username: 'Can' } })

  // The last relation takes it along.
  await change(can, ayse, { op: GUARDIAN_OP.DELETE, relateType: 3 })
  // Zeynep doesn't return either; her mark ended when Can's began.
  expect(await confidants()).toEqual([])
})

test('somebody who hides is named to nobody but the one they watch over; many come in pages', async () => {
  const names = async (viewer: Visitor, owner: { id: string }) =>
    (await guardiansOf(viewer, owner)).guardians.map(({ partner }: GuardianRelation) => partner?.username)
  expect(await names(ayse, ayse)).toContain('Leyla')
  expect(await names(can, ayse)).toContain('Hidden User 48213')
  // Searches the whole answer, so that no other field, such as an id or a picture, gives the name
  // away.
  expect(JSON.stringify(await guardiansOf(can, ayse))).not.toMatch(/leyla/i)

  const emre = { id: idOf('emre') }
  // Emre has 44 guardians from the crowd and Ayşe as one more: 45, in pages of 20, 20 and 5. The
  // last one has no next index.
  const pages = [await guardiansOf(can, emre), await guardiansOf(can, emre, 20), await guardiansOf(can, emre, 40)]
  expect(pages.map(({ guardians, nextIndex, hasMore }) => [guardians.length, nextIndex, hasMore])).toEqual([
    [20, 20, true],
    [20, 40, true],
    [5, null, false],
  ])
})

test('a room in which both are hears of it; a day after its deadline a relation ends by itself', async () => {
  const room = idOf('Sekiz')
  const { about, socket } = await enterRoom(ayse, room)
  await can.join(room)
  await change(can, ayse, { op: GUARDIAN_OP.APPLY, relateType: 3, giftId: 0 })
  await change(ayse, can, { op: GUARDIAN_OP.ACCEPT, relateType: 3 })
  await expect
    .poll(() => about('room:guardian_formed'))
    .toMatchObject([{ sender: { username: 'Can' }, receiver: { username: 'Ayşe' }, relateName: 'Koruyucu' }])
  socket.disconnect()

  // Token 0 lasts 7 days, so this is an hour past the deadline, and the relation must still be
  // listed. The second move, to 8 days and an hour, is past the extra day too.
  await press('Move the clock', { minutes: 7 * 24 * 60 + 60 })
  // Leaves a moment for whatever became due when the clock moved, before it is set back.
  await wait(20)
  await press('Back to the true time', {})
  expect(await between(can, ayse)).toHaveLength(1)
  await press('Move the clock', { minutes: 8 * 24 * 60 + 60 })
  // Nobody can ask for it then: their tokens have run out as well.
  await wait(20)
  await press('Back to the true time', {})
  expect(await between(can, ayse)).toEqual([])
})

test('simulated people answer by themselves, also those who hold still', async () => {
  // Can's visitor with another id. That is enough, since the helpers read nothing but the id of
  // the other person.
  const guest = { ...can, id: idOf('guest-7') }
  await change(ayse, guest, { op: GUARDIAN_OP.APPLY, relateType: 6, giftId: 3 })
  expect(await between(ayse, guest)).toMatchObject([{ status: 'pending', requestedBy: ayse.id }])
  await press('Move the clock', { minutes: 1 })
  // Yes and no are both fine here; what counts is that nothing is left pending.
  await expect.poll(async () => (await between(ayse, guest)).filter(({ status }) => status === 'pending')).toEqual([])
})
