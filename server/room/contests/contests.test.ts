/*
 * Plays battles and scoreboard rounds through a running server, as two visitors in one room see
 * them. Ayşe hosts from seat 1 and Can is the guest on seat 2. They act by requests and socket
 * messages, the operator's buttons move the clock or add points, and the checks read what the
 * sockets have heard. Since news arrives in its own time, many checks poll. One rose is worth 10
 * points throughout.
 */
import { beforeEach, expect, test } from 'vitest'
import { idOf } from '../../people/samplePeople'
import type { RunningServer } from '../../startServer'
import { enterRoom, type Guest, startWithRoom, type Visitor } from '../visitor'

let server: RunningServer
let [ayse, can] = [] as unknown as [Visitor, Visitor]
let [host, guest] = [] as unknown as [Guest, Guest]
let roomId = ''

// Every test gets a server of its own. Vitest runs the returned function after the test, which
// stops it.
beforeEach(async () => {
  ;({ server, ayse, can, roomId } = await startWithRoom('Kahve', 9))
  host = await enterRoom(ayse, roomId)
  guest = await enterRoom(can, roomId)
  await sit(ayse, 1)
  await sit(can, 2)
  return () => server.stop()
})

const sit = (who: Visitor, seatNumber: number) => who.send('POST', `/voice/rooms/${roomId}/seats/take`, { seatNumber })
/**
 * The values come last, so a test could name another room.
 */
const press = (label: string, values: object = {}) => server.control.press(label, { room: 'Kahve', ...values })
const giveRoses = (from: Visitor, to: Visitor, quantity: number) =>
  from.send('POST', '/mall/gifts/send', {
    ...{ giftId: idOf('gift Rose'), recipientId: to.id, quantity, context: 'room', roomId },
    // What the app believes doesn't count.
    seatNumber: 4,
  })

test('a battle: points go to the team of the seat that somebody sits on, and the clock ends it', async () => {
  // Preparing is the host's right, and the guest gets an error instead.
  await guest.send('battle:prepare', { duration: 300, hostTeam: 'blue' })
  expect(guest.about('voice:error')).toMatchObject([{ code: 'ERROR_PERMISSION' }])

  await host.send('battle:prepare', { duration: 300, hostTeam: 'blue' })
  // Both this and the scoreboard are refused while a battle is prepared, which makes the two
  // errors below.
  await host.send('voice:change_mic_mode', { maxSeats: 5 })
  await host.send('scoreboard:start', { clearMode: 'leave_seat', durationMinutes: 5 })
  expect(host.about('voice:error')).toHaveLength(2)
  // Whoever enters late still hears of the preparation, but the room's state has no battle until
  // the fight runs.
  const late = await enterRoom(can, roomId)
  await expect.poll(() => late.about('battle:prepare')).toMatchObject([{ duration: 300, hostTeam: 'blue' }])
  expect(late.about('voice:room_state')).toMatchObject([{ battle: null }])

  await host.send('battle:start', { duration: 300, hostTeam: 'blue' })
  // Can's seat 2 is red here: 3 roses make 30. Ayşe's seat 1 is blue and gets 100. Can then moves
  // to a blue seat, where one more rose makes 110, past the first weapon limit of 100.
  await giveRoses(ayse, can, 3)
  await giveRoses(can, ayse, 10)
  await sit(can, 5)
  await giveRoses(ayse, can, 1)
  await expect
    .poll(() => guest.about('battle:pk_update').at(-1))
    .toMatchObject({ redPK: 30, bluePK: 110, blueWeaponLevel: 1 })
  const { room } = (await can.send('GET', `/voice/rooms/${roomId}`)).data
  expect(room.teamBattle).toMatchObject({ isActive: true, bluePK: 110 })

  // Five minutes are the 300 seconds of the battle, so its timer fires. Can gave 100 against
  // Ayşe's 40, and she got 100 against his 40, hence the heroes.
  await press('Move the clock', { minutes: 5 })
  const hero = (name: string, { id }: Visitor) => ({ userId: id, name })
  await expect
    .poll(() => guest.about('battle:ended'))
    .toMatchObject([
      { winner: 'blue', redPK: 30, bluePK: 110, mvpSender: hero('Can', can), mvpReceiver: hero('Ayşe', ayse) },
    ])
})

test('a preparation ends when its host leaves, and a cancelled battle has no winner', async () => {
  const plan = { duration: 300, hostTeam: 'none' }
  await host.send('battle:prepare', plan)
  await ayse.leave(roomId)
  await expect.poll(() => guest.about('battle:prepare_cancel')).toHaveLength(1)
  // A start needs no preparation before it.
  await host.send('battle:start', plan)
  // Red leads by 50, so the missing winner below comes from the cancellation and not from a draw.
  await press('Points for a seat', { seat: 2, points: 50 })
  await host.send('battle:cancel')
  await expect.poll(() => guest.about('battle:ended')).toMatchObject([{ winner: null, reason: 'cancelled', redPK: 50 }])
})

const boards = () => guest.about('scoreboard:nty')
/**
 * Mere changes of points carry no act, so what stays are the steps of a round: open, clean,
 * prepare and close.
 */
const acts = () => boards().filter(({ act }) => act)
const lastPoints = () =>
  boards()
    .at(-1)
    ?.seats.map(({ seatNumber, score, boardLevel }) => [seatNumber, score, boardLevel])
const standUp = (who: Visitor) => who.send('POST', `/voice/rooms/${roomId}/seats/leave`)

test('a round: points move along with people, end with their seat, and decide when the time is up', async () => {
  await host.send('scoreboard:start', { clearMode: 'leave_seat', durationMinutes: 10 })
  // Refused, because the scoreboard is on. This is the one error.
  await host.send('battle:prepare', { duration: 300, hostTeam: 'none' })
  expect(host.about('voice:error')).toHaveLength(1)
  await giveRoses(ayse, can, 12)
  await giveRoses(can, ayse, 2)
  // Changing seats directly keeps the 120 points, unlike standing up first, as below.
  await sit(can, 7)
  const moved = [
    [1, 20, 1],
    [7, 120, 2],
  ]
  await expect.poll(() => lastPoints()).toEqual(moved)

  // With 'leave_seat' this ends his points, and he comes back with 0.
  await standUp(can)
  await sit(can, 3)
  await guest.send('scoreboard:get', { v: 2 })
  const lost = [
    [1, 20, 1],
    [3, 0, 1],
  ]
  expect(lastPoints()).toEqual(lost)

  // Ten minutes are the round's 600 seconds. Can has 0 points by now and is missing from the
  // standings.
  await press('Move the clock', { minutes: 10 })
  const standings = [{ user: ayse.id, nick: 'Ayşe', score: 20 }]
  await expect
    .poll(() => acts())
    .toMatchObject([
      { act: 'open', status: 'running', isManual: false, duration: 600, hostName: 'Ayşe' },
      { act: 'prepare', status: 'idle', result: { draw: false, standings } },
    ])
})

test('rounds by hand: points stay until people leave the room, and every round stands in the history', async () => {
  // A duration of 0 makes a round that no clock ends.
  const plan = { clearMode: 'leave_room', durationMinutes: 0 }
  await host.send('scoreboard:start', plan)
  await giveRoses(ayse, can, 1)
  // Starting again closes the first round, which Can won with 10, and clears the points.
  await host.send('scoreboard:start', plan)
  await giveRoses(ayse, can, 1)
  // With 'leave_room' he keeps his 10 points while standing, but the next rose adds none. Ayşe's
  // one rose then makes it 10 to 10, a draw.
  await standUp(can)
  // Nobody collects points beside the seats.
  await giveRoses(ayse, can, 1)
  await giveRoses(can, ayse, 1)
  await host.send('scoreboard:close')
  await expect
    .poll(() => acts())
    .toMatchObject([
      { act: 'open', isManual: true },
      { act: 'clean', lastWinnerName: 'Can' },
      { act: 'close', status: 'off', result: { draw: true, standings: [{ score: 10 }, { score: 10 }] } },
    ])

  await host.send('scoreboard:history')
  const [{ rounds = [] } = {}] = host.about('scoreboard:history_result')
  // The newest round comes first, so the draw stands before Can's win, and rounds[1] below is the
  // first one played.
  expect(rounds).toMatchObject([{ winner: null }, { winner: { nick: 'Can' } }])
  await host.send('scoreboard:detail', { roundId: rounds[1]?.roundId })
  expect(host.about('scoreboard:detail_result')).toMatchObject([{ detail: { users: [{ nick: 'Can', score: 10 }] } }])
})
