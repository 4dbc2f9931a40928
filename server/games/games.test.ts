/*
 * Runs a server with one room, opened once for the whole run, and drives it as two guests, ayse
 * the host and can a visitor. Room events go over the guests' connections, slot spins over
 * requests, and the canoe race over bare WebSockets as a game page would use them. The tests share
 * the server's state, so their order counts: the first leaves Kano closed, and the last needs that
 * to see an early page refused.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { WebSocket } from 'ws'
import { enterRoom, type Guest, startWithRoom } from '../room/visitor'

let people: Awaited<ReturnType<typeof startWithRoom>>
let [ayse, can] = [{} as Guest, {} as Guest]

beforeAll(async () => {
  people = await startWithRoom('Games', 8)
  ayse = await enterRoom(people.ayse, people.roomId)
  can = await enterRoom(people.can, people.roomId)
})
afterAll(async () => {
  for (const { socket } of [ayse, can]) socket.close()
  await people.server.stop()
})

test('a game is open for everybody in the room until its host or the service closes it', async () => {
  const { press } = people.server.control
  expect(await can.send('roomgame:open', { gameId: 'kano' })).toEqual({ ok: false, error: 'ONLY_HOST_OR_ADMIN' })
  expect(await ayse.send('roomgame:open', { gameId: 'fruit-slots' })).toEqual({ ok: false, error: 'NO_GAME' })
  expect(await ayse.send('roomgame:open', { gameId: 'kano' })).toEqual({ ok: true })
  const game = { gameId: 'kano', url: `${people.server.address}games/kano/?yvRoom=1`, title: 'Kano', category: 'fun' }
  expect(await can.send('roomgame:get')).toEqual({ ok: true, game })
  expect(can.about('roomgame:opened')).toMatchObject([game])

  // Kano is of the kind "fun", so switching off the casino leaves it open. Switching off "fun"
  // closes it without the host.
  await press('Games off or on', { kind: 'casino', isOff: true })
  expect(await can.send('roomgame:get')).toMatchObject({ game: { gameId: 'kano' } })
  await press('Games off or on', { kind: 'fun', isOff: true })
  expect(await can.send('roomgame:get')).toEqual({ ok: true, game: null })
  expect(await ayse.send('roomgame:open', { gameId: 'kano' })).toEqual({ ok: false, error: 'GAMES_OFF' })
  // The switches belong to the shared server: left off, they would refuse the opening below and
  // the race in the last test.
  for (const kind of ['casino', 'fun']) await press('Games off or on', { kind, isOff: false })

  await ayse.send('roomgame:open', { gameId: 'kano' })
  expect(await ayse.send('roomgame:close')).toEqual({ ok: true })
  expect(await can.send('roomgame:get')).toEqual({ ok: true, game: null })
  // One closing came from the switch, the other from the host.
  expect(can.about('roomgame:closed')).toHaveLength(2)
})

test('a spin is drawn and paid once for each key', async () => {
  const spin = (idempotencyKey: string, bet = 100) =>
    people.can.send('POST', '/games/fruit-slots/spins', { bet, idempotencyKey })
  const { balance } = (await people.can.send('GET', '/games/fruit-slots/machine')).data
  await people.server.control.press('Next spin wins', { person: 'can', coins: 5000 })
  // Both requests are under way together, so the second can't simply find a finished spin. The bet
  // of 100 and the win of 5000 make +4900 once; paid twice, the balance read below would differ.
  const [first, repeated] = await Promise.all([spin('one'), spin('one')])
  expect(first.data).toMatchObject({ win: 5000, balance: balance + 4900 })
  expect(repeated.data).toEqual(first.data)
  expect((await people.can.send('GET', '/games/fruit-slots/machine')).data.balance).toBe(balance + 4900)

  expect((await spin('two', 7)).error).toBe('BAD_BET')
  // Takes exactly what is left, so that a bet of the usual 100 can't be covered.
  await people.server.control.press('Give or take', { person: 'can', coins: -(balance + 4900) })
  expect((await spin('three')).error).toBe('INSUFFICIENT_BALANCE')
})

/** A page of the canoe race, and the next thing that it hears. */
async function openPage(token: string) {
  // Replacing just "http" also turns "https" into "wss".
  const socket = new WebSocket(`${people.server.address.replace('http', 'ws')}games/live`)
  const heard: { type: string; code?: string; phase?: string; paddlers?: object[] }[] = []
  socket.on('message', (data) => heard.push(JSON.parse(String(data))))
  await new Promise((resolve) => socket.once('open', resolve))
  const say = (message: object) => socket.send(JSON.stringify(message))
  say({ game: 'kano', token })
  return { heard, say, close: () => socket.close() }
}

test('pages race in the room that has the game open, and nonsense ends nothing', async () => {
  const early = await openPage(people.can.token)
  await expect.poll(() => early.heard).toEqual([{ type: 'refused', code: 'NOT_IN_ROOM' }])
  await ayse.send('roomgame:open', { gameId: 'kano' })
  const pages = [await openPage(people.ayse.token), await openPage(people.can.token)] as const
  pages[0].say({ type: 'join' })
  // A list is valid JSON but has no `type`, so the game passes over it. The join that follows on
  // the same socket shows that the line still stands.
  pages[1].say(['no', 'message'])
  pages[1].say({ type: 'join' })
  // The first page must hear of the second one's join. Polling is needed because messages arrive
  // in their own time.
  await expect.poll(() => pages[0].heard.at(-1)).toMatchObject({ phase: 'ready', paddlers: [{}, {}] })
  for (const page of [early, ...pages]) page.close()
})
