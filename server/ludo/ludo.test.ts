/*
 * Two people play against a running server over their own sockets, and the tests compare what they
 * are answered, what they hear and what is in their wallets. Time moves through the control panel
 * with `pass`, not by waiting, and `press` also sets up boards, dice and endings. Since news
 * travel over real connections, a test first waits with `heard` or `vi.waitFor` until something
 * has arrived. `meet` brings both into a quick game and is where most tests begin.
 */
import type { Ludo106Snapshot } from '@protocol/ludo'
import { beforeEach, expect, test, vi } from 'vitest'
import { startForTwo, type Visitor } from '../room/visitor'
import type { RunningServer } from '../startServer'

type News = { gameId: string; uid: string; snapshot: Ludo106Snapshot; [more: string]: unknown }

let server: RunningServer
/**
 * Filled before each test; the empty pair is there for the types.
 */
let [ayse, can] = [] as unknown as [Player, Player]

/** Somebody at a table: what they ask, and what they have heard. */
function play(visitor: Visitor) {
  const socket = visitor.connect()
  const news: [name: string, data: News][] = []
  socket.onAny((name: string, data: News) => news.push([name, data]))
  // Everything heard since the connection was made, oldest first.
  const all = (name: string) => news.filter(([event]) => event === name).map(([, data]) => data)
  return {
    ...visitor,
    socket,
    all,
    ask: (name: string, data: object = {}) => socket.emitWithAck(`l106:${name}`, data),
    // Looks at the latest message of that name and tries again for up to five seconds, so an older
    // one that would fit doesn't count.
    heard: (name: string, wanted: object = {}) =>
      vi.waitFor(() => {
        const last = all(name).at(-1)
        expect(last).toMatchObject(wanted)
        return last as News
      }, 5000),
    coins: async () => (await visitor.send('GET', '/economy/wallet')).data.wallet.yuvoCoins as number,
    games: async () => (await visitor.send('GET', '/economy/games/history?limit=100')).data.rows,
  }
}
type Player = ReturnType<typeof play>

const press = (label: string, fields: object = {}) => server.control.press(label, { ...fields })
/**
 * The panel takes minutes: 30 seconds are sent as 0.5.
 */
const pass = (seconds: number) => press('Move the clock', { minutes: seconds / 60 })

const quick = { mode: 1, players: 2, fee: 100 }

/** Both at one table, on their way into the game. */
async function meet(): Promise<string> {
  // One after the other, since the order decides the seats: later tests find `can` at
  // `players[1]`.
  for (const { ask } of [ayse, can]) await ask('match', quick)
  // Tests call this many times on one server, so a start from an earlier game must not pass for
  // the new one.
  const before = can.all('l106:start').length
  await pass(1)
  await vi.waitFor(() => expect(can.all('l106:start').length).toBeGreaterThan(before))
  return can.all('l106:start').at(-1)?.gameId as string
}

// A fresh server for each test, so wallets begin at 1000 again. The returned function runs as the
// cleanup.
beforeEach(async () => {
  const started = await startForTwo()
  server = started.server
  ayse = play(started.ayse)
  can = play(started.can)
  return () => server.stop()
})

test('one fee and one prize for each game, whatever people do', async () => {
  let games = 0
  const wait = () => ayse.ask('match', quick)
  // Each way must end the game and pay once. Giving up is sent twice at the same time to show that
  // the second request changes nothing in the books.
  const ends: Record<string, (gameId: string) => Promise<unknown>> = {
    'ayse wins': () => press('End the game', { person: 'ayse' }),
    'can wins': () => press('End the game', { person: 'ayse', theyWin: false }),
    'can gives up, twice': (gameId) => Promise.all([1, 2].map(() => can.ask('surrender', { gameId }))),
    'ayse gives up': (gameId) => ayse.ask('surrender', { gameId }),
    'ayse vanishes': async () => {
      // She leaves while the game still runs, so it has to be paid without her.
      ayse.socket.disconnect()
      // A robot plays on for her, and wins every other time.
      await press('End the game', { person: 'ayse', theyWin: games % 2 === 0 })
      // The next round asks through this same socket.
      ayse.socket.connect()
    },
  }
  // Ten rounds with five endings make 50 games, which fits into the 100 rows that the history is
  // asked for.
  for (let round = 0; round < 10; round++) {
    // Cancelled, and once more.
    const { ticketId } = await wait()
    // Waiting twice gives one ticket and costs one fee; cancelling gives it back. A slip in either
    // would show in the sums at the end.
    expect([await wait(), await ayse.ask('cancel', { ticketId })]).toMatchObject([{ ticketId }, { ok: true }])
    expect(await ayse.ask('cancel', { ticketId })).toEqual({ ok: false, error: 'NOT_IN_GAME' })
    for (const end of Object.values(ends)) {
      const gameId = await meet()
      // Refused while the game runs, and without taking another fee.
      expect(await wait()).toEqual({ ok: false, error: 'ALREADY_IN_GAME' })
      await end(gameId)
      games++
    }
  }

  const saved = async ({ coins, games: rowsOf }: Player) => {
    const rows: { bet: number; win: number }[] = await rowsOf()
    expect(rows).toHaveLength(games)
    // A won game adds 190 - 100 = 90 and a lost one takes 100. Together the two lose 10 for each
    // game, 500 after all 50.
    const sum = rows.reduce((all, { bet, win }) => all + win - bet, 0)
    expect(await coins()).toBe(1000 + sum)
    return sum
  }
  // The house takes 5 of each 100.
  expect((await saved(ayse)) + (await saved(can))).toBe(-10 * games)
})

test('only whose turn it is rolls and moves, once, and the server chooses the number', async () => {
  const gameId = await meet()
  const roll = (who: Player, diceType: unknown = 0) => who.ask('roll', { gameId, diceType })
  const move = (pieceId: unknown, dice: unknown) => can.ask('move', { gameId, pieceId, dice })
  const refused = (error: string) => ({ ok: false, error })
  expect(await can.ask('enter', { gameId })).toMatchObject({ snapshot: { gameId, myUid: can.id, prize: 190 } })
  // Puts a piece of the other player three squares ahead and lets the next roll be a 3, as the
  // expectations below show.
  await press('Position on the board', { person: 'can', position: 'capture in reach' })
  await pass(2)
  await can.heard('l106:turn', { gameId, uid: can.id, phase: 'roll' })

  // The three requests go out one by one: the wrong person, a dice type that is text instead of a
  // number, and a move before the roll.
  expect([await roll(ayse), await roll(can, '1'), await move(0, 3)]).toEqual([
    refused('NOT_YOUR_TURN'),
    refused('BAD_PARAMS'),
    refused('BAD_PHASE'),
  ])
  // The first roll has ended the phase, so the same person is refused the second time.
  expect([await roll(can), await roll(can)]).toEqual([{ ok: true }, refused('BAD_PHASE')])
  await pass(2)
  await can.heard('l106:turn', { phase: 'move', rolls: [3], options: [{ pieceId: 0, values: [3] }] })
  // Piece 1 can't leave with a 3, and a 6 wasn't rolled. The right move is taken once; its
  // repetition comes too late, as the capture has led back to rolling.
  expect([await move(1, 3), await move(0, 6), await move(0, 3), await move(0, 3)]).toEqual([
    refused('BAD_MOVE'),
    refused('BAD_MOVE'),
    { ok: true },
    refused('BAD_PHASE'),
  ])
  await can.heard('l106:moved', { uid: can.id, kickBacks: [{ uid: ayse.id, pieceId: 0 }], extraRoll: true })

  // Odd ones cost 100.
  await pass(3)
  await can.heard('l106:turn', { uid: can.id, phase: 'roll' })
  // A 4 is laid ready, but the paid roll asks for odd numbers and must not show it.
  await press('Next dice', { person: 'can', values: '4' })
  expect(await roll(can, 3)).toEqual({ ok: true })
  const { latest } = await can.heard('l106:rolled', { payDiceLeft: 4 })
  expect([1, 3, 5]).toContain(latest)
  // From 1000 went 100 for the fee and 100 for the paid roll.
  expect(await can.coins()).toBe(800)
})

test('a robot plays for whoever is too slow, until they take over', async () => {
  const gameId = await meet()
  await can.ask('enter', { gameId })
  await press('Position on the board', { person: 'can', position: 'last step home' })
  await pass(2)
  await can.heard('l106:turn', { uid: can.id, phase: 'roll' })
  // Eight seconds are still in time; the ninth, below, brings the robot.
  await pass(8)
  // Messages on one socket keep their order, so once this answer is here, a status sent before it
  // would be here too. Without it the empty list would prove nothing.
  await can.ask('config')
  expect(can.all('l106:status')).toEqual([])
  await pass(1)
  await can.heard('l106:status', { uid: can.id, status: 'robot' })
  await can.heard('l106:rolled', { uid: can.id, latest: 3 })
  // The status is also part of the snapshot, for an app that enters afresh.
  expect((await can.ask('enter', { gameId })).snapshot.players[1].status).toBe('robot')
  await can.ask('unrobot', { gameId })
  await can.heard('l106:status', { uid: can.id, status: 'playing' })

  await pass(2)
  await can.heard('l106:turn', { uid: can.id, phase: 'move' })
  // The robot has rolled the 3, and the person who took over uses it. In a quick game one piece at
  // home wins.
  await can.ask('move', { gameId, pieceId: 0, dice: 3 })
  const items = [
    { uid: ayse.id, rank: 2, reward: 0 },
    { uid: can.id, rank: 1, reward: 190 },
  ]
  await can.heard('l106:over', { items })
  // Whoever returns too late gets the result.
  await ayse.ask('enter', { gameId })
  // She hadn't entered before; entering a finished game is enough to be sent the result.
  await ayse.heard('l106:over', { gameId, items })
})

test('who looks at another table still hears of their own', async () => {
  const own = await meet()
  await can.ask('enter', { gameId: own })
  // Starts a second game, which `can` watches without playing in it.
  await press('Four robots play', { person: 'can' })
  const { gameId: other } = await can.heard('l106:start', { snapshot: { playerCount: 4 } })
  await can.ask('enter', { gameId: other })
  await pass(2)
  const tables = () => new Set(can.all('l106:turn').map(({ gameId }) => gameId))
  // Turns arrive over time, so the set is read again until both tables are in it.
  await expect.poll(tables).toEqual(new Set([own, other]))
})

test('nobody is matched while their line is gone, and half a minute later their fee is back', async () => {
  const { ticketId } = await can.ask('match', quick)
  can.socket.disconnect()
  await ayse.ask('match', quick)
  // The seats in the latest update, without the free ones; before any update the list is empty.
  const seated = () => [ayse.all('l106:match_update').at(-1)?.seats].flat().filter(Boolean)
  // The one who asked first isn't seated while their connection is gone, though their ticket still
  // exists.
  await vi.waitFor(() => expect(seated()).toMatchObject([{ name: 'Ayşe' }]))
  // The fee stays with the ticket for now.
  expect(await can.coins()).toBe(900)
  can.socket.connect()
  // Asking for the config wakes the ticket, and the pair can be matched.
  expect(await can.ask('config')).toMatchObject({ ticket: { ticketId, ...quick }, activeGameId: null })
  await pass(1)
  await Promise.all([ayse, can].map(({ heard }) => heard('l106:start', { snapshot: { playerCount: 2 } })))
  await press('End the game', { person: 'can' })

  await ayse.ask('match', quick)
  ayse.socket.disconnect()
  // When the server notices the lost connection isn't known, so each try moves the clock by
  // another half minute.
  await vi.waitFor(async () => {
    await pass(30)
    // The lost game has cost 100. Waiting took 100 more, and 900 instead of 800 shows that this
    // second fee is back.
    expect(await ayse.coins()).toBe(900)
  })
  ayse.socket.connect()
  expect(await ayse.ask('config')).toMatchObject({ ticket: null, balance: 900 })
})

test('robots come for whoever is left alone', async () => {
  await can.ask('match', { ...quick, players: 4 })
  // The seats fill up bit by bit, so the clock moves a second per try until the game starts.
  await vi.waitFor(async () => {
    await pass(1)
    expect(can.all('l106:start')).toHaveLength(1)
  })
  const robots = Array(3).fill({ isBot: true })
  expect(can.all('l106:match_update').at(-1)?.seats).toMatchObject([{ name: 'Can', isBot: false }, ...robots])
})

test.each([
  ['Games off or on', 'GAMES_OFF'],
  ['Finance hold', 'FINANCE_HOLD'],
])('%s', async (label, error) => {
  const gameId = await meet()
  await press(label, { person: 'can', kind: 'casino' })
  // The running game keeps the config open to them even now.
  expect(await can.ask('config')).toMatchObject({ ok: true, activeGameId: gameId })
  await can.ask('surrender', { gameId })
  // With the game given up there is nothing left to go on with, and both requests meet the same
  // refusal.
  expect([await can.ask('config'), await can.ask('match', quick)]).toEqual(Array(2).fill({ ok: false, error }))
})
