import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/calls/apiClient'
import { dialog } from '@/ui/sheets/dialog'
import * as room from './roomVisit'
import { visit } from './visit'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

const {
  exitRoomAtOnce,
  enterRoom,
  exitRoom,
  minimizeRoom,
  queueRoomGame,
  registerDoor,
  registerLeaveHandler,
  stayHere,
} = room
const now = room.useRoomVisit.getState

/** Ends the leaving of room A. */
let end = (_failure?: Error) => {}

/** Lets the server answer what room B is like. */
let answer = (_record: object | null) => {}

beforeEach(() => {
  vi.stubGlobal('localStorage', { getItem: () => null, setItem() {} })
  vi.spyOn(apiClient, 'request').mockImplementation(({ url = '' }) => {
    const data = { room: { _id: url.split('/').at(-1) } }
    if (!url.endsWith('/B')) return Promise.resolve({ status: 200, headers: {}, data: { success: true, data } })
    return new Promise((resolve) => {
      answer = (record) => {
        const isThere = record !== null
        const body = isThere ? { success: true, data: { room: { _id: 'B', ...record } } } : { success: false }
        resolve({ status: 200, headers: {}, data: body })
      }
    })
  })
})
afterEach(() => {
  exitRoomAtOnce()
  end()
})

/** Asks for room B, from another one, and hears what it is like. */
async function enterB(record: object | null = {}) {
  vi.mocked(apiClient.request).mockClear()
  const entered = enterRoom('B', 'Gece', 'cover.webp')
  await expect.poll(() => apiClient.request, { interval: 1 }).toHaveBeenCalled()
  answer(record)
  await expect.poll(() => now().nextRoom, { interval: 1 }).toBeNull()
  return { entered }
}

/** A visit of room A, which takes until `end` to leave. */
async function visitA() {
  await enterRoom('A')
  const { signal } = visit
  const done = new Promise<void>((resolve, reject) => {
    end = (failure) => (failure ? reject(failure) : resolve())
  })
  const leave = vi.fn((_isVisitOver: boolean) => done)
  registerLeaveHandler(() => leave(signal.aborted))
  return { leave, number: now().visitNumber }
}

test('another room opens once the present one is left, even if that fails', async () => {
  await visitA()
  minimizeRoom()
  const { entered } = await enterB()
  expect(now()).toMatchObject({ activeRoomId: 'A', isMinimized: true })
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
  enterRoom('A')
  expect(now()).toMatchObject({ activeRoomId: 'A', isMinimized: false, visitNumber: number })
  expect(leave).not.toHaveBeenCalled()
})

test.each<[string, (() => unknown)[], string | null]>([
  ['an exit', [exitRoom], null],
  ['the end of the session', [exitRoomAtOnce], null],
  ['a third room', [() => enterRoom('C')], 'C'],
  ['the same room, entered anew', [() => enterRoom('A')], 'A'],
  ['the last of many wishes', [exitRoom, () => enterRoom('A'), exitRoom, () => enterRoom('C')], 'C'],
  ['an entry after the end of the session', [exitRoomAtOnce, () => enterRoom('C')], 'C'],
])('%s during a change of rooms wins, and the room is left once', async (_name, steps, expected) => {
  const giveUp = vi.fn()
  registerDoor(async () => giveUp)
  const { leave, number } = await visitA()
  const { entered } = await enterB()
  const waiting = [entered, ...steps.map((step) => step())]
  end()
  await Promise.all(waiting)
  expect(now()).toMatchObject({ activeRoomId: expected, isRoomActive: expected !== null })
  expect(now().visitNumber).toBe(expected ? number + 1 : number)
  expect(leave.mock.calls).toEqual([[true]])
  // The place that they have got in room B meanwhile.
  expect(giveUp).toHaveBeenCalledTimes(1)
})

test.each<[string, object | null]>([
  ['closed', { isActive: false }],
  ['gone', null],
])('a room that is %s costs nobody the one they have', async (_name, record) => {
  const tell = vi.spyOn(dialog, 'tell').mockResolvedValue()
  const { leave } = await visitA()
  await (await enterB(record)).entered
  expect(now()).toMatchObject({ activeRoomId: 'A', isRoomActive: true })
  expect(leave).not.toHaveBeenCalled()
  expect(tell).toHaveBeenCalledTimes(1)
})

test('at the door of the next room people can turn round, and the end of the present one doesn’t', async () => {
  const { leave } = await visitA()
  const turnedBack = enterRoom('B')
  await expect.poll(() => apiClient.request, { interval: 1 }).toHaveBeenCalled()
  stayHere()
  answer({})
  await turnedBack
  expect(leave).not.toHaveBeenCalled()

  const entered = enterRoom('B')
  end()
  await exitRoom()
  await expect.poll(() => apiClient.request, { interval: 1 }).toHaveBeenCalledTimes(2)
  answer({})
  await entered
  expect(now()).toMatchObject({ activeRoomId: 'B', isRoomActive: true, nextRoom: null })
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
