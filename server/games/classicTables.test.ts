/*
 * Plays at classic tables on a running server, with two visitors in one room, and checks answers,
 * events and wallets. `beforeEach` gives each test its own server, on which both own 1000 coins.
 * `play` goes the usual way from opening to start, while `press` uses the control panel for what
 * would otherwise take time or luck.
 */
import type { ClassicTable, LudoLaunch } from '@protocol/games'
import { beforeEach, expect, test, vi } from 'vitest'
import { enterRoom, type Guest, startWithRoom, type Visitor } from '../room/visitor'

let people: Awaited<ReturnType<typeof startWithRoom>>
let [ayse, can] = [] as unknown as [Guest, Guest]

const press = (label: string, fields: object = {}) => people.server.control.press(label, { ...fields })
const coinsOf = async (person: Visitor): Promise<number> =>
  (await person.send('GET', '/economy/wallet')).data.wallet.yuvoCoins
const coins = () => Promise.all([people.ayse, people.can].map(coinsOf))
const refused = (error: string, more: object = {}) => ({ ok: false, error, ...more })

const options = { mode: 0, magicMode: 0, gameType: 'MATCH', betCoins: 500, playerCount: 4 }
const latest = (guest: Guest) => guest.about('ludo:table_update').at(-1) as ClassicTable

/** Both sit at a table, and its match begins. */
async function play(): Promise<string> {
  // Counted first, so that an earlier start isn't taken for this one.
  const before = can.about('ludo:table_started').length
  await ayse.send('ludo:open_table', options)
  await can.send('ludo:join_table', { seat: 2 })
  expect(await ayse.send('ludo:start_table')).toEqual({ ok: true })
  await vi.waitFor(() => expect(can.about('ludo:table_started').length).toBeGreaterThan(before))
  return (can.about('ludo:table_started').at(-1) as LudoLaunch).gameId
}

beforeEach(async () => {
  people = await startWithRoom('Classic', 8)
  ayse = await enterRoom(people.ayse, people.roomId)
  can = await enterRoom(people.can, people.roomId)
  // Vitest runs a function returned here after each test.
  return () => people.server.stop()
})

test('everybody pays or nobody does, and winner and owner get their share once', async () => {
  await ayse.send('ludo:open_table', options)
  expect(await ayse.send('ludo:start_table')).toEqual(refused('NEED_2_PLAYERS'))
  await can.send('ludo:join_table', { seat: 2 })
  expect(await can.send('ludo:start_table')).toEqual(refused('ONLY_HOST_OR_ADMIN'))
  await press('Give or take', { person: 'can', coins: -700 })
  // Can has 1000 - 700 = 300 left, less than the fee of 500. The wallets below show that Ayşe
  // hasn't paid either.
  expect(await ayse.send('ludo:start_table')).toEqual(
    refused('INSUFFICIENT_BALANCE', { uid: people.can.id, name: 'Can' }),
  )
  expect(await coins()).toEqual([1000, 300])

  await press('Give or take', { person: 'can', coins: 700 })
  // Sent together, without waiting for the first: one start counts, and the fee is taken once.
  const starts = await Promise.all([1, 2].map(() => ayse.send('ludo:start_table')))
  expect(starts).toEqual([{ ok: true }, refused('TABLE_LIVE')])
  expect(await coins()).toEqual([500, 500])
  await press('End the game', { person: 'can' })
  // The pot is 2 × 500 = 1000. Can wins 900 of it and has 500 + 900 = 1400; Ayşe gets 100 for her
  // room and has 600.
  expect(await coins()).toEqual([600, 1400])

  // Both sat down for one match, not for the next one as well.
  await press('Move the clock', { minutes: 1 })
  // A minute is longer than the end is shown, so the table is finished and only its host still
  // sits.
  await vi.waitFor(() => expect(latest(can)).toMatchObject({ status: 'finished', seats: [{}, null, null, null] }))
  // Leaving after the end closes the table for everybody, so Can finds none.
  expect(await ayse.send('ludo:leave_table')).toEqual({ ok: true })
  expect(await can.send('ludo:get_table')).toMatchObject({ ok: true, table: null })
})

// Both have 500 left once the match is on. If Can gives up, Ayşe gets the winner's 900 and the
// owner's 100, which makes 1500, and a second goodbye adds nothing. If it is called off, both fees
// come back. If a robot plays on for Can, the prize is still Can's.
test.each<[string, end: (gameId: string) => Promise<unknown>, coins: [ayse: number, can: number]]>([
  ['gives up, twice', (gameId) => Promise.all([1, 2].map(() => can.send('ludo:leave_game', { gameId }))), [1500, 500]],
  ['is called off', () => press('Games off or on', { kind: 'casino', isOff: true }), [1000, 1000]],
  [
    'has left the room, where a robot wins for them',
    async () => {
      await people.can.leave(people.roomId)
      await press('End the game', { person: 'can' })
    },
    [600, 1400],
  ],
])('a match of two when one %s', async (_name, end, expected) => {
  await end(await play())
  expect(await coins()).toEqual(expected)
})

test('a table closes with its host, others only get up, and who hides has no face', async () => {
  await press('Come back hidden', { person: 'can', room: 'Classic', isHidden: true })
  can = await enterRoom(people.can, people.roomId)
  await can.send('ludo:open_table', { ...options, betCoins: 0 })
  expect(await ayse.send('ludo:open_table', options)).toEqual(refused('TABLE_EXISTS'))
  const { me } = await can.send('ludo:get_table')
  expect(me).toMatchObject({ seated: true, host: true })
  const seen = (await ayse.send('ludo:get_table')).table.seats[0]
  // Ayşe gets another number than the one Can knows, and a name made from it. `toEqual` skips
  // undefined fields, so an avatar may be there only as undefined.
  expect(seen).toEqual({ playerId: expect.not.stringMatching(me.playerId), name: `Hidden User ${seen.playerId}` })

  await ayse.send('ludo:join_table', { seat: 1 })
  // The second try must not move Ayşe: she is still on seat 1.
  expect([await ayse.send('ludo:join_table', { seat: 2 }), latest(can).seats?.[1]]).toMatchObject([
    refused('ALREADY_SEATED'),
    { name: 'Ayşe' },
  ])
  await ayse.send('ludo:leave_table')
  await vi.waitFor(() => expect(latest(can).seats?.[1]).toBeNull())
  // Can opened the table, so it closes although the room stays.
  await people.can.leave(people.roomId)
  await vi.waitFor(() => expect(ayse.about('ludo:table_closed')).toHaveLength(1))
})
