import type { RoomDetails } from '@protocol/room'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/calls/apiClient'
import type { AppSocket } from '@/core/connection/socket'
import { dialog } from '@/ui/sheets/dialog'
import { enterRoom, exitRoomAtOnce } from '../roomVisit'
import { useRoom } from '../useRoom'
import { keepJoined } from './keepJoined'

type Enter = (password: string) => Promise<boolean>
const asked = vi.hoisted(() => vi.fn(async (_name: string, _signal: AbortSignal, _enter: Enter) => false))
vi.mock('./askRoomPassword', () => ({ askRoomPassword: asked }))
vi.mock('@/platform/screen/keepAwake', () => ({ keepAwake: () => {} }))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

const socket = {
  connected: true,
  on() {},
  off() {},
  onAny() {},
  offAny() {},
  emit: (_event: string, _data: unknown, ack?: (answer: object) => void) => ack?.({ ok: true }),
} as unknown as AppSocket
const user = (id: string) => ({ _id: id, username: id })
const room = { _id: 'A', roomName: 'Gece', maxSeats: 2, isPublic: true }
const seats = [{ seatNumber: 1, user: user('ayse') }]

type Answer = { status: number; data: object } | Error
const done = (data: object): Answer => ({ status: 200, data: { success: true, data } })
const refused = (error: string): Answer => ({ status: 403, data: { success: false, error, message: error } })

/** What waits for its answer, in the order of asking. */
let waiting: { url: string; answer(answer: Answer): void }[] = []

beforeEach(async () => {
  vi.stubGlobal('localStorage', { getItem: (key: string) => (key === 'user' ? JSON.stringify(user('can')) : null) })
  vi.spyOn(console, 'error').mockImplementation(() => {})
  asked.mockClear()
  waiting = []
  vi.spyOn(apiClient, 'request').mockImplementation(({ url = '' }) => {
    if (url === '/auth/me') return Promise.resolve({ ...done({ user: user('can') }), headers: {} })
    return new Promise((resolve, reject) => {
      const answer = (said: Answer) => (said instanceof Error ? reject(said) : resolve({ ...said, headers: {} }))
      waiting.push({ url, answer })
    })
  })
})
afterEach(exitRoomAtOnce)

const now = () => [useRoom.getState().phase, useRoom.getState().seats.map((slot) => slot?.id ?? null)]
const shows = (...state: unknown[]) => expect.poll(now, { interval: 1 }).toEqual(state)

/** Once it has been asked for. */
async function answer(call: string, said: Answer) {
  const isIt = ({ url }: { url: string }) => url === `/voice/rooms/A${call}`
  await expect.poll(() => waiting.some(isIt), { interval: 1 }).toBe(true)
  waiting.splice(waiting.findIndex(isIt), 1)[0]?.answer(said)
}

async function enter(isOpen: boolean) {
  await enterRoom('A', 'Gece', null, isOpen)
  keepJoined(socket, true)
}

const look = (details: Partial<RoomDetails> = {}) => done({ room, seats, members: [], ...details })

test('an open room shows its seats as soon as there is a place, and offers to retry when it can’t be loaded', async () => {
  const ask = vi.spyOn(dialog, 'ask').mockResolvedValueOnce(true)
  await enter(true)
  await answer('', look())
  await expect.poll(() => waiting.map(({ url }) => url), { interval: 1 }).toEqual(['/voice/rooms/A/join'])
  expect(now()).toEqual(['loading', []])
  await answer('/join', done({}))
  await shows('arriving', ['ayse', null])

  await answer('', new Error('no network'))
  await shows('loading', ['ayse', null])
  expect(ask).toHaveBeenCalledTimes(1)
  await answer('', look({ seats: [{ seatNumber: 2, user: user('deniz') }] }))
  await shows('joined', [null, 'deniz'])
})

test.each<[string, string, number]>([
  ['that has been locked since the list came asks for the password', 'PASSWORD_REQUIRED', 1],
  ['whose owner has banned them says so', 'BANNED_FROM_ROOM', 0],
])('a room %s, and shows nothing', async (_name, code, questions) => {
  const seen: unknown[] = []
  const stop = useRoom.subscribe((state) => seen.push(...state.seats))
  const tell = vi.spyOn(dialog, 'tell').mockResolvedValue()
  await enter(true)
  await answer('', look())
  await answer('/join', refused(code))
  await expect.poll(() => asked.mock.calls.length + tell.mock.calls.length, { interval: 1 }).toBe(1)
  stop()
  expect(asked).toHaveBeenCalledTimes(questions)
  expect(seen).toEqual([])
})

test('a room behind a password shows once it is loaded, however long somebody has typed', async () => {
  asked.mockImplementationOnce((_name, _signal, enter) => enter('1234'))
  await enter(false)
  await answer('', look({ room: { ...room, isPublic: false } }))
  await answer('/join', done({}))
  await expect.poll(() => waiting.map(({ url }) => url), { interval: 1 }).toEqual(['/voice/rooms/A'])
  expect(now()).toEqual(['loading', []])
  await answer('', look())
  await shows('joined', ['ayse', null])
  expect(asked).toHaveBeenCalledTimes(1)
})
