/*
 * Plays the relations through a running server, with two signed-in visitors and the operator's
 * buttons. Requests go over the public routes, while `press` sets up what would take days, such as
 * heat, moved clocks or other people's answers. The tests then read details, lists and wallets
 * back, so they check what a client would see and not the records themselves.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { idOf } from '../people/samplePeople'
import { signIn, startForTwo, type Visitor } from '../room/visitor'
import type { RunningServer } from '../startServer'

let server: RunningServer
/**
 * Both are undefined until `beforeEach` has run, so nothing outside a test or hook may use them.
 */
let [ayse, can] = [] as unknown as [Visitor, Visitor]

// A new server for each test brings back the sample state. The tests count on it: a wallet starts
// at 1000 coins, and ayse and can begin as a couple.
beforeEach(async () => {
  ;({ server, ayse, can } = await startForTwo())
})
afterEach(() => server.stop())

const press = (label: string, fields: Record<string, string | number>) => server.control.press(label, fields)
const detail = async (who: Visitor, other: Visitor) => (await who.send('GET', `/relationships/detail/${other.id}`)).data
/**
 * The plain list answers with `couples` and the one under `close/` with `friends`; whichever is
 * there gets read. The order is kept, as the tests check it too.
 */
const partnersOf = async (viewer: Visitor, owner: Visitor, list = '') => {
  const { data } = await viewer.send('GET', `/relationships/${list}${owner.id}`)
  return (data.couples ?? data.friends).map((each: { partner: { username: string } }) => each.partner.username)
}

test('two grow close, one asks, the other says yes; when they part, their heat stays', async () => {
  const nehir = await signIn(server.address, 'nehir')
  const request = (who: Visitor, other: Visitor) =>
    who.send('POST', `/relationships/${other.id}/request`, { relationType: 'bestie' })
  const respond = (who: Visitor, other: Visitor) =>
    who.send('POST', `/relationships/${other.id}/respond`, { accept: true })

  // Ten points short of level 3, so the first request fails and a single rose is enough to let the
  // second one through.
  expect(await detail(can, nehir)).toMatchObject({ status: 'none', level: 2, points: 1490, nextThreshold: 1500 })
  expect((await request(can, nehir)).error).toBe('LEVEL_TOO_LOW')
  const rose = { giftId: idOf('gift Rose'), recipientId: nehir.id, quantity: 1, context: 'chat' }
  await can.send('POST', '/mall/gifts/send', rose)
  expect((await request(can, nehir)).data).toEqual({ status: 'pending_sent' })
  // Whoever asked can't answer in the other's place.
  expect((await respond(can, nehir)).error).toBe('STATE_CHANGED')
  await respond(nehir, can)
  expect(await detail(nehir, can)).toMatchObject({ status: 'bonded', level: 3, relationType: 'bestie' })
  // Level 3 is enough to ask, but not yet to show the couple on a profile.
  expect((await can.send('POST', `/relationships/${nehir.id}/profile-bind`, { op: 'add' })).error).toBe('LEVEL_TOO_LOW')

  await can.send('DELETE', `/relationships/${nehir.id}`)
  // The first call has ended the bond, so the second finds no couple.
  expect((await can.send('DELETE', `/relationships/${nehir.id}`)).error).toBe('NOT_BONDED')
  await press('Heat between two people', { person: 'can', with: 'nehir', heat: 4990 })
  await can.send('POST', '/mall/gifts/send', { ...rose, quantity: 3 })
  // Without a bond heat stops at 4999, whatever the roses would add to 4990.
  expect(await detail(can, nehir)).toMatchObject({ status: 'none', points: 4999, heatCapped: true })

  // Both ask: nobody has to answer.
  await request(can, nehir)
  expect((await request(nehir, can)).data).toEqual({ status: 'bonded' })
})

test('one couple stands on the cover, and a hidden one exists for nobody else', async () => {
  const seats = async () =>
    (await can.send('POST', '/relationships/room-pairs', { userIds: [ayse.id, can.id] })).data.pairs
  expect(await partnersOf(ayse, ayse)).toEqual(['Zeynep', 'Can'])
  // Zeynep stands in ayse's own list only. What a visitor gets is shorter.
  expect(await partnersOf(can, ayse)).toEqual(['Can'])
  expect(await partnersOf(can, ayse, 'close/')).toEqual(['Can', 'Deniz', 'Burak'])
  expect(await seats()).toMatchObject([{ level: 4, type: 'couple', boundA: true, boundB: true }])

  await ayse.send('POST', `/relationships/${can.id}/card`, { op: 'hide' })
  // Hiding works on the close list as well, although the heat of the two would still qualify them.
  expect([await partnersOf(can, ayse), await partnersOf(can, ayse, 'close/')]).toEqual([[], ['Deniz', 'Burak']])
  // He still wears his hearts.
  expect(await seats()).toMatchObject([{ boundA: ayse.id > can.id, boundB: can.id > ayse.id }])
  await can.send('POST', `/relationships/${ayse.id}/card`, { op: 'hide' })
  expect(await seats()).toEqual([])
  // Nobody pressed 'del' here: hiding alone took the couple off her profile.
  expect(await detail(ayse, can)).toMatchObject({ profileBound: false, myProfilePartner: null })

  const show = (id: string) => ayse.send('POST', `/relationships/${id}/profile-bind`, { op: 'add' })
  await show(can.id)
  expect(await seats()).toHaveLength(1)
  // A person shows one couple at a time, so choosing Zeynep takes can off the cover.
  await show(idOf('zeynep'))
  expect(await detail(ayse, can)).toMatchObject({ profileBound: false, myProfilePartner: { username: 'Zeynep' } })
})

/**
 * Both purchases follow the same course, so one test serves them. `ID` gives way to the other
 * person's id, and `answers` is the base to which `/respond` or `/cancel` is added.
 */
const changes = [
  { kind: 'upgrade', price: 300, path: 'cp-upgrade/ID/commit', answers: 'cp-upgrade/ID', body: { saleType: 'sister' } },
  {
    kind: 'type',
    price: 200,
    path: 'relationships/ID/type-change',
    answers: 'relationships/ID/type-change',
    body: { relationType: 'lover' },
  },
]

test.each(changes)(
  'the coins of a new $kind add up, whatever becomes of it',
  async ({ price, path, answers, body }) => {
    const coins = async () => (await ayse.send('GET', '/economy/wallet')).data.wallet.yuvoCoins
    const to = (form: string, other: Visitor) => `/${form.replace('ID', other.id)}`
    // Gives the error code or the data, whichever came, so one `expect` can check either. Without
    // a key each call is a purchase of its own.
    const buy = async (idempotencyKey?: string) => {
      const { data, error } = await ayse.send('POST', to(path, can), { ...body, idempotencyKey })
      return error ?? data
    }
    const respond = async (accept: boolean) =>
      (await can.send('POST', `${to(answers, ayse)}/respond`, { accept })).data?.result

    // Pressed twice, and once more after a lost answer.
    expect(await buy('one')).toEqual({ result: 'INVITE_CREATED' })
    // The same key gets the first result again and takes no coins. A new key is a new purchase and
    // meets the one still waiting. The wallet has therefore paid once: 1000 - 300 = 700 for the
    // upgrade.
    expect(await buy('one')).toEqual({ result: 'INVITE_CREATED', alreadyProcessed: true })
    expect(await buy('two')).toBe('PENDING_INVITE')
    expect(await coins()).toBe(1000 - price)

    expect(await respond(false)).toBe('DECLINED')
    expect(await coins()).toBe(1000)

    await buy()
    await ayse.send('POST', `${to(answers, can)}/cancel`)
    expect(await coins()).toBe(1000)
    // The offer was withdrawn before this yes, so the reply carries no result and no coins move.
    expect(await respond(true)).toBeUndefined()

    await buy()
    // After three days without an answer the offer has run out. The coins come back through a
    // timer, so the test waits a moment before it looks.
    await press('Move the clock', { minutes: 72 * 60 })
    // Nobody can ask for it then: their tokens have run out as well.
    await wait(20)
    await press('Back to the true time', {})
    expect(await coins()).toBe(1000)

    await buy()
    expect(await respond(true)).toBe('ACCEPTED')
    expect(await coins()).toBe(1000 - price)

    await press('Ask or answer', { person: 'can', with: 'ayse', about: 'type', does: 'ask', as: 'bfgf' })
    // Parting returns what can had paid for his open question, so he is back at 1000. Ayse's
    // accepted purchase stays spent.
    await can.send('DELETE', `/relationships/${ayse.id}`)
    expect(await coins()).toBe(1000 - price)
    expect((await can.send('GET', '/economy/wallet')).data.wallet.yuvoCoins).toBe(1000)
    expect(await buy()).toBe('NOT_BONDED')
  },
)

test('who is blocked can ask for nothing that costs, and pays nothing', async () => {
  await can.send('POST', `/users/${ayse.id}/block`)
  for (const { path, body } of changes) {
    expect((await ayse.send('POST', `/${path.replace('ID', can.id)}`, body)).error).toBe('USER_BLOCKED')
  }
  expect((await ayse.send('GET', '/economy/wallet')).data.wallet.yuvoCoins).toBe(1000)
})

test('more of the running upgrade holds at once, and costs what it says or nothing', async () => {
  const buy = (saleType: string) => can.send('POST', `/cp-upgrade/${ayse.id}/commit`, { saleType })
  // A purchase that can't be paid takes nothing: the 700 left at the end are 1000 less the 300 for
  // 'truelove' alone.
  expect((await buy('eternity')).error).toBe('INSUFFICIENT_BALANCE')
  // This upgrade already runs, so it is renewed without asking ayse, and no invite is left
  // waiting.
  expect((await buy('truelove')).data).toEqual({ result: 'RENEWED' })
  expect(await detail(ayse, can)).toMatchObject({ saleLabel: 'Gerçek Aşk', saleDaysLeft: 10, saleInvite: null })
  expect((await can.send('GET', '/economy/wallet')).data.wallet.yuvoCoins).toBe(700)
})

test('time in one room and messages bring their heat once a day', async () => {
  const tasks = async () =>
    (await ayse.send('GET', `/relationships/tasks/${can.id}`)).data.tasks.map(
      (task: { progress: number }) => task.progress,
    )
  for (const person of ['ayse', 'can']) await press('In a room', { room: 'Sekiz', person, way: 'enter' })
  await press('Numbered messages', { person: 'ayse', from: 'can', count: 12, perSecond: 1000 })
  await press('Move the clock', { minutes: 1 })
  // Progress arrives some time after the buttons answer, so this asks again until the numbers fit.
  await expect.poll(tasks).toEqual([10, 30, 0])
  await press('All tasks done', { person: 'can', with: 'ayse' })
  expect(await tasks()).toEqual([10, 30, 1000])
  // The sample heat of 5200 grows by 140 to 5340.
  expect(await detail(ayse, can)).toMatchObject({ points: 5200 + 20 + 20 + 100 })
})

test('simulated people answer by themselves, also those who hold still', async () => {
  // Only the id matters here. Requests are sent by ayse, and `send` on this copy would still speak
  // for can.
  const guest = { ...can, id: idOf('guest-7') }
  await press('Heat between two people', { person: 'ayse', with: 'guest-7', heat: 1500 })
  await ayse.send('POST', `/relationships/${guest.id}/request`, {})
  expect(await detail(ayse, guest)).toMatchObject({ status: 'pending_sent' })
  await press('Move the clock', { minutes: 1 })
  // Yes and no are both fine; what counts is that the question doesn't stay open.
  await expect.poll(async () => (await detail(ayse, guest)).status).not.toBe('pending_sent')
})
