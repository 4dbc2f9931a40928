import { ApiError } from '@protocol/apiError'
import type { Party, RoomParties } from '@protocol/parties'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { messagesStore } from '@/features/visit/chat/roomChat'
import { fakeRoomSocket } from '@/features/visit/line/fakeRoomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import './party.room'

const { ask } = vi.hoisted(() => ({ ask: vi.fn<(roomId: string) => Promise<RoomParties | undefined>>() }))
vi.mock('../partiesApi', () => ({ getRoomParty: ask }))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
const stored = new Map<string, string>()
vi.mock('@/platform/storage/kv', () => ({
  kv: {
    get: async (key: string) => stored.get(key) ?? null,
    set: async (pairs: Record<string, string>) => {
      for (const [key, value] of Object.entries(pairs)) stored.set(key, value)
    },
  },
}))

const server = fakeRoomSocket()
const live: Party = { id: 'summer', topic: 'Yaz gecesi', status: 'live', startAt: 0 }
const next: Party = { id: 'winter', topic: 'Kış masalı', status: 'upcoming', startAt: 0 }

async function enter(roomId: string) {
  server.beginVisit()
  useRoomVisit.setState({ activeRoomId: roomId })
  server.tell('voice:room_state', {})
  await vi.advanceTimersByTimeAsync(0)
}
const lines = () => messagesStore.get().map((line) => line.type === 'party' && line.partyInfo.partyId)
const welcome = () => useRoom.getState().welcomeTo

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 2, 5, 12) })
  stored.clear()
  ask.mockReset().mockResolvedValue({ live, next })
})
afterEach(() => {
  server.endVisit()
  vi.useRealTimers()
})

test('whoever enters sees the party, and is welcomed once a day', async () => {
  await enter('42')
  expect([useRoom.getState().parties, lines(), welcome()]).toEqual([{ live, next }, [], null])
  await vi.advanceTimersByTimeAsync(1200)
  expect(welcome()).toBe('summer')
  await vi.advanceTimersByTimeAsync(1300)
  expect(lines()).toEqual(['summer'])
  expect([...stored.keys()]).toEqual(['party_welcome:summer:2026-3-5'])

  await enter('42')
  await vi.advanceTimersByTimeAsync(2500)
  expect([lines(), welcome()]).toEqual([['summer'], null])

  // After a broken line the server's history takes the place of all lines.
  messagesStore.set([])
  for (const _ of [1, 2]) server.tell('voice:room_state', {})
  await vi.advanceTimersByTimeAsync(2500)
  expect(lines()).toEqual(['summer'])

  vi.setSystemTime(new Date(2026, 2, 6, 0, 1))
  await enter('42')
  await vi.advanceTimersByTimeAsync(1200)
  expect(welcome()).toBe('summer')
})

test('hosts need no welcome', async () => {
  ask.mockResolvedValue({ live: { ...live, isMine: true } })
  await enter('42')
  await vi.advanceTimersByTimeAsync(5000)
  expect([lines(), welcome()]).toEqual([['summer'], null])
})

test('a start and an end in this room show at once, each told once', async () => {
  ask.mockResolvedValue({ live: null, next })
  await enter('42')
  await vi.advanceTimersByTimeAsync(2500)
  server.tell('party:live', { roomId: '7' })
  expect(ask).toHaveBeenCalledTimes(1)

  ask.mockResolvedValue({ live: { ...next, status: 'live' }, next: null })
  for (const news of [{ roomId: 42 }, undefined]) {
    server.tell('party:live', news)
    await vi.advanceTimersByTimeAsync(0)
  }
  expect(lines()).toEqual(['winter', 'winter'])

  ask.mockResolvedValue(undefined)
  server.tell('party:ended', { roomId: '42' })
  await vi.advanceTimersByTimeAsync(0)
  expect(useRoom.getState().parties).toEqual({ live: null, next: null })
})

test('one that begins while the room opens is told of as running only', async () => {
  ask.mockResolvedValue({ live: null, next })
  await enter('42')
  ask.mockResolvedValue({ live: { ...next, status: 'live' }, next: null })
  server.tell('party:live', { roomId: '42' })
  await vi.advanceTimersByTimeAsync(5000)
  expect(messagesStore.get()).toMatchObject([{ partyInfo: { partyId: 'winter', status: 'live' } }])
})

test('neither a failure, nor an older answer, nor one from the last room changes anything', async () => {
  await enter('42')
  ask.mockRejectedValueOnce(new ApiError('network', ''))
  server.tell('party:ended')
  await vi.advanceTimersByTimeAsync(0)
  expect(useRoom.getState().parties.live).toEqual(live)

  const answers: ((parties: RoomParties) => void)[] = []
  ask.mockImplementation(() => new Promise((resolve) => answers.push(resolve)))
  for (const event of ['party:live', 'party:ended']) server.tell(event)
  answers[1]?.({ next })
  await vi.advanceTimersByTimeAsync(0)
  answers[0]?.({ live })
  await vi.advanceTimersByTimeAsync(0)
  expect(useRoom.getState().parties).toEqual({ live: null, next })

  server.tell('party:live')
  await enter('7')
  answers[2]?.({ live })
  answers[3]?.({ live: 'soon', next: [] } as never)
  await vi.advanceTimersByTimeAsync(5000)
  expect([useRoom.getState().parties, lines()]).toEqual([{ live: null, next: null }, []])
})
