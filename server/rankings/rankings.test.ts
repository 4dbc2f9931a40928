/*
 * Runs the rankings against a real server with two signed-in visitors, Can who gives and Ayşe who
 * receives and hosts the room. The tests read boards through the same routes as the app, and use
 * the operator's controls for what would take too long, such as parties and the end of a week.
 * Each test gets a fresh server, so gifts don't add up between them.
 */
import type { BoardCategory, StarPool, StarSide } from '@protocol/rankings'
import type { WalletTransaction } from '@protocol/wallet'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { sendParty } from '../parties/sendParty'
import { idOf } from '../people/samplePeople'
import { signIn, startWithRoom, type Visitor } from '../room/visitor'
import type { RunningServer } from '../startServer'

let server: RunningServer
let [ayse, can] = [] as unknown as [Visitor, Visitor]
let roomId = ''

beforeEach(async () => {
  ;({ server, ayse, can, roomId } = await startWithRoom('Çatı', 8))
})
afterEach(() => server.stop())

const press = (label: string, values: object = {}) => server.control.press(label, { ...values })
const board = async (category: BoardCategory, who = can) =>
  (await who.send('GET', `/leaderboard?category=${category}&period=weekly`)).data
const stars = async (which: string, side: StarSide, pool: StarPool = 'super', who = can) =>
  (await who.send('GET', `/weekly-star/ranking?which=${which}&gift=${idOf('gift Rose')}&side=${side}&pool=${pool}`))
    .data
const giveRoses = (quantity: number, more: object) =>
  can.send('POST', '/mall/gifts/send', { giftId: idOf('gift Rose'), recipientId: ayse.id, quantity, ...more })

test('from the start every board has its heroes; whoever hides cannot be recognised', async () => {
  const all = await Promise.all((['coins', 'diamonds', 'rooms', 'intimacy'] as const).map((one) => board(one)))
  // The 100 and 50 are where the boards are cut. The 60 rooms are fewer than the limit, so that is
  // all that have a place.
  expect(all.map(({ top }) => top.length)).toEqual([100, 100, 60, 50])
  const [givers, , , couples] = all
  expect(givers.top[1]).toMatchObject({ rank: 2, id: '', name: 'Hidden User 48213', avatar: null })
  // Looks through the whole answer, so her id may not slip into a room or a couple either.
  expect(JSON.stringify(all)).not.toContain(idOf('leyla'))
  expect(couples.top[1]).toMatchObject({ type: 'pair', fromUser: { name: 'Ayşe' }, toUser: { name: 'Can' } })
  // She still sees her own place: it is found by the key of the sum, not by the blanked id in the
  // row.
  expect((await board('coins', await signIn(server.address, 'leyla'))).me.rank).toBe(2)

  // One of the two is enough to take the couple off the board, and the next couple moves up to
  // second.
  await ayse.send('POST', `/relationships/${can.id}/card`, { op: 'hide' })
  expect((await board('intimacy')).top[1].fromUser.name).not.toBe('Ayşe')
})

test('gifts lift people on every board that counts them', async () => {
  const places = async () => {
    const [givers, rooms] = [await board('coins'), await board('rooms', ayse)]
    const party = (await can.send('GET', '/party-square/star?type=thisWeek')).data.items
    const row = party.find(({ presenter }: { presenter: { id: string } }) => presenter.id === ayse.id)
    // In this order: coins Can gave, coins given in Ayşe's room, Roses she got, and what her top
    // fan gave at her party.
    return [givers.me.value, rooms.me.value, (await stars('current', 'charm', 'super', ayse)).me.count, row?.fan.value]
  }
  const [before = 0] = await places()
  await ayse.join(roomId)
  await can.join(roomId)
  await giveRoses(3, { context: 'room', roomId })
  await giveRoses(4, { context: 'chat' })
  // A Rose costs 10 coins. All 7 count for the giver and the weekly star, the room gets its 3, and
  // without a party there is no row.
  expect(await places()).toEqual([before + 70, 30, 7, undefined])

  // For a party counts what its host gets in its room.
  await sendParty(ayse, 'Yaz gecesi')
  // Approving is not enough: gifts count for a party that is live or has ended.
  await press('Approve a party', { party: 'Yaz gecesi' })
  await press('Subscribers for a party', { party: 'Yaz gecesi', subscribers: 10 })
  await press('Begin a party', { party: 'Yaz gecesi' })
  await giveRoses(4, { context: 'chat' })
  await giveRoses(7, { context: 'room', roomId })
  // 11 more Roses make 70 + 110 = 180 coins and 7 + 11 = 18 points. The room adds 70 to its 30,
  // and the party counts just those 70.
  expect(await places()).toEqual([before + 180, 100, 18, 70])
})

test('the rewards of a week arrive once, also when the clock jumps over three', async () => {
  await press('Give a gift', { person: 'can', room: 'Çatı', gift: 'Rose', quantity: 5000, to: 'ayse' })
  expect((await can.send('GET', '/weekly-star/entrance')).data).toEqual({ enabled: true, rank: 1 })
  const wins = async () => {
    const { transactions } = (await can.send('GET', '/economy/transactions/history?page=1&limit=100')).data
    return transactions.filter(({ type }: WalletTransaction) => type === 'Weekly Star')
  }
  await press('Move the clock', { minutes: 21 * 24 * 60 })
  can = await signIn(server.address, 'can')
  // The list must have exactly one entry, so a second payout would fail here. 5000 Roses are
  // 50,000 coins, below the first upgrade at 200,000: the prize stays at 20,000.
  await vi.waitFor(async () => expect(await wins()).toMatchObject([{ amount: 20_000, notes: 'Rose · TOP 1' }]))
  expect((await can.send('GET', '/rewards/stock')).data.stock).toMatchObject([
    { kind: 'vip', vipLevel: 5, quantity: 1 },
  ])
  expect((await can.send('GET', '/weekly-star/current')).data.lastWeek.settled).toBe(true)
  // The last week is now the third one jumped over, in which nobody gave anything.
  expect((await stars('last', 'rich')).items).toEqual([])
})
