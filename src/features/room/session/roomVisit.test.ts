/*
 * Tests the order of events when visits are entered, minimised and left, above all while a slow
 * leave is under way. visitA enters room A and registers a leave handler that stays pending until
 * end is called, so a test can act in between. The store and the leave handler belong to the
 * module and are shared by the tests, which is why each one is cleaned up afterwards.
 */
import { afterEach, expect, test, vi } from 'vitest'
import * as room from './roomVisit'
import { visit } from './visit'

const { dropVisit, enterRoom, exitRoom, minimizeRoom, queueRoomGame, registerLeaveHandler } = room
const now = room.useRoomVisit.getState

/** Ends the leaving of room A. */
let end = (_failure?: Error) => {}

afterEach(() => {
  // Dropping comes first, as it may start the leave that end then settles; a leave left pending
  // could hold up whatever waits for it later.
  dropVisit()
  end()
})

/** A visit of room A, which takes until `end` to leave. */
async function visitA() {
  await enterRoom('A')
  const { signal } = visit
  const done = new Promise<void>((resolve, reject) => {
    end = (failure) => (failure ? reject(failure) : resolve())
  })
  const leave = vi.fn((_isVisitOver: boolean) => done)
  // The signal is taken on entering, so the mock records whether this very visit was over when its
  // handler ran.
  registerLeaveHandler(() => leave(signal.aborted))
  return { leave, number: now().visitNumber }
}

test('another room opens once the present one is left, even if that fails', async () => {
  await visitA()
  minimizeRoom()
  // Not awaited: until end is called the entry hangs in leaveRoom, and the state still shows room
  // A as a bubble.
  const entered = enterRoom('B', 'Gece', 'cover.webp')
  expect(now()).toMatchObject({ activeRoomId: 'A', isMinimized: true })
  // The failure is caught and logged in run, so the entry goes on as after a good leave.
  end(new Error('offline'))
  await entered
  expect(now()).toMatchObject({
    isRoomActive: true,
    isMinimized: false,
    activeRoomId: 'B',
    backgroundRoom: { roomName: 'Gece', coverImage: 'cover.webp' },
  })
  expect(visit.signal.aborted).toBe(false)
})

test('a bubble is restored by entering its room, which is not left for that', async () => {
  const { leave, number } = await visitA()
  minimizeRoom()
  // Needs no await: for the same room enterRoom sets the state before it first gives way.
  enterRoom('A')
  expect(now()).toMatchObject({ activeRoomId: 'A', isMinimized: false, visitNumber: number })
  expect(leave).not.toHaveBeenCalled()
})

test.each<[string, (() => unknown)[], string | null]>([
  ['an exit', [exitRoom], null],
  ['the end of the session', [dropVisit], null],
  ['a third room', [() => enterRoom('C')], 'C'],
  ['the same room, entered anew', [() => enterRoom('A')], 'A'],
  ['the last of many wishes', [exitRoom, () => enterRoom('A'), exitRoom, () => enterRoom('C')], 'C'],
  ['an entry after the end of the session', [dropVisit, () => enterRoom('C')], 'C'],
])('%s during a change of rooms wins, and the room is left once', async (_name, steps, expected) => {
  const { leave, number } = await visitA()
  // All wishes are made before the leave ends. With enterRoom('C') as the step, it raises latest,
  // so the entry to B finds a newer number when it wakes and returns without touching the state.
  const waiting = [enterRoom('B'), ...steps.map((step) => step())]
  end()
  await Promise.all(waiting)
  expect(now()).toMatchObject({ activeRoomId: expected, isRoomActive: expected !== null })
  expect(now().visitNumber).toBe(expected ? number + 1 : number)
  // The first wish takes the handler away, so later ones share its run and a second call would
  // show here.
  expect(leave.mock.calls).toEqual([[true]])
})

test('a game queued for a room goes with the visit, and one queued while leaving stays for the next', async () => {
  await visitA()
  queueRoomGame('A', 'ludo')
  const gone = exitRoom()
  expect(now().pendingRoomGame).toBeNull()
  queueRoomGame('B', 'ludo')
  end()
  await gone
  expect(now().pendingRoomGame).toEqual({ roomId: 'B', gameId: 'ludo' })
})

test('nothing happens without a room id: the screen would turn black', async () => {
  await enterRoom('')
  expect(room.openRoomById(undefined)).toBe(false)
  expect(now().isRoomActive).toBe(false)
})
