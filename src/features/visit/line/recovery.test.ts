import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { socketLifecycleEvents } from '@/core/buses'
import type { AppSocket } from '@/core/connection/socket'
import { enterRoom, exitRoomAtOnce } from '../roomVisit'
import { type RoomPhase, useRoom } from '../useRoom'
import { visit } from '../visit'
import { setVoice, voiceEvents } from '../voice/voiceLink'
import { attachRoomEvents, detachRoomEvents, followSocket } from './roomSocket'
import './reconnect.room'
import './selfHeal.room'

const join = vi.hoisted(() => ({
  joinedAt: [] as number[],
  caughtUp: 0,
  held: null as null | (() => void),
  isBusy: false,
}))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('../door/joinRoom', () => ({
  handleJoinRoom: () => join.joinedAt.push(Date.now()),
  catchUp: () => join.caughtUp++,
  whenJoinIsFree: (run: () => void) => {
    if (join.isBusy) join.held = run
    else run()
  },
}))

const heard = new Map<string, () => void>()
const claims: number[] = []
const socket = {
  connected: true,
  on: (event: string, listener: () => void) => heard.set(event, listener),
  off: () => {},
  emit: (event: string) => event === 'voice:join_room' && claims.push(Date.now()),
} as unknown as AppSocket

beforeEach(async () => {
  vi.useFakeTimers({ now: 0 })
  join.joinedAt.length = 0
  claims.length = 0
  join.caughtUp = 0
  await enterRoom('r1')
  followSocket(socket)
  attachRoomEvents('r1')
  useRoom.setState({ phase: 'joined' })
})
afterEach(() => {
  detachRoomEvents()
  exitRoomAtOnce()
  vi.useRealTimers()
})

test('lost voice is fetched back five times, ever more patiently, and anew once it was well', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  const waits = Array.from({ length: 6 }, () => {
    const start = Date.now()
    voiceEvents.emit('lost')
    vi.advanceTimersByTime(20_000)
    return (join.joinedAt.splice(0)[0] ?? Number.NaN) - start
  })
  expect(waits).toEqual([1500, 3000, 6000, 12_000, 15_000, Number.NaN])
  expect(warn).toHaveBeenCalledTimes(1)

  voiceEvents.emit('connected')
  voiceEvents.emit('lost')
  voiceEvents.emit('connected')
  vi.advanceTimersByTime(20_000)
  expect(join.joinedAt).toEqual([])
})

test('voice that is lost right after a join is fetched back as soon as joins are free again', () => {
  join.isBusy = true
  voiceEvents.emit('lost')
  vi.advanceTimersByTime(2000)
  join.isBusy = false
  join.held?.()
  vi.advanceTimersByTime(1500)
  expect(join.joinedAt).toEqual([3500])
})

test('voice that the last join is still connecting is left alone', () => {
  join.isBusy = true
  voiceEvents.emit('wanted')
  join.isBusy = false
  setVoice({ state: 'connecting' })
  join.held?.()
  expect(join.joinedAt).toEqual([])
})

test('voice that another page has taken comes back only when somebody wants it', () => {
  voiceEvents.emit('lost')
  voiceEvents.emit('replaced')
  vi.advanceTimersByTime(60_000)
  expect(join.joinedAt).toEqual([])
  voiceEvents.emit('wanted')
  expect(join.joinedAt).toEqual([60_000])
})

test.each<[string, number | null, number[]]>([
  ['nobody answers', null, [0, 2000, 4000]],
  ['the room answers the first time', 1500, [0]],
  ['the room answers the second time', 2500, [0, 2000]],
])('after a break the place is claimed again: %s', (_name, answeredAt, expected) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  heard.get('voice:room_state')?.()
  socketLifecycleEvents.emit('SOCKET_RECONNECTED')
  if (answeredAt) setTimeout(() => heard.get('voice:room_state')?.(), answeredAt)
  vi.advanceTimersByTime(10_000)
  expect(claims).toEqual(expected)
})

test.each<[RoomPhase, number]>([
  ['loading', 1],
  ['arriving', 1],
  ['password', 0],
  ['failed', 0],
])('after a break in a room that is "%s", %i claim their place and catch up', (phase, count) => {
  useRoom.setState({ phase })
  socketLifecycleEvents.emit('SOCKET_RECONNECTED')
  expect([claims.length, join.caughtUp]).toEqual([count, count])
})

test('after a break nobody claims a place in a room that they were sent out of', () => {
  visit.end()
  socketLifecycleEvents.emit('SOCKET_RECONNECTED')
  vi.advanceTimersByTime(10_000)
  expect(claims).toEqual([])
})
