import type { ClassicTable, LudoLaunch } from '@protocol/games'
import { beforeEach, expect, test, vi } from 'vitest'
import { takeGamesAccess } from '@/core/gamesAccess'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { dialog } from '@/ui/sheets/dialog'
import { followStart, syncTable, takeTable } from './ludoTable'

const { server } = vi.hoisted(() => ({ server: { answer: null as unknown } }))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('@/core/session', async (load) => ({ ...(await load<object>()), getUser: async () => ({ playerId: '42' }) }))
vi.mock('@/platform/storage/kv', () => ({ kv: { get: async () => null, set: async () => {} } }))
vi.mock('@/features/visit/line/askBare', () => ({ askBare: async () => server.answer }))

const launch = {
  roomId: 'r',
  gameId: 'm1',
  client_url: 'https://games.example/newludo/',
  players: [{ playerId: 42, name: 'Can' }, { playerId: 7 }],
} as LudoLaunch
const table = { roomId: 'r', tableId: 't', status: 'live', launch, seats: [null, { playerId: 42 }] } as ClassicTable

const seen = () => {
  const match = useRoom.getState().games.shown?.match
  return match ? `${match.audience ? 'watches' : 'plays'} ${match.gameId} as ${match.uid}` : null
}

beforeEach(() => {
  visit.begin()
  useRoomVisit.setState({ activeRoomId: 'r' })
})

test.each<[string, answer: unknown, string | null]>([
  ['by their seat', { ok: true, table }, 'plays m1 as 42'],
  ['by the server’s word', { ok: true, table, me: { playerId: 9, seated: false } }, 'watches m1 as 9'],
  ['after giving up', { ok: true, table: { ...table, leftPlayerIds: ['42'] } }, 'watches m1 as 42'],
  ['without seats or players', { ok: true, table: { status: 'live', launch: { gameId: 'm1' } } }, 'watches m1 as 42'],
  ['without a match', { ok: true, table: { ...table, launch: undefined } }, null],
  ['without a table', { ok: true, table: null }, null],
  ['refused', { ok: false, table }, null],
  ['without an answer', 'none', null],
])('whoever comes in meets the match: %s', async (_name, answer, expected) => {
  server.answer = answer
  await syncTable()
  expect(seen()).toBe(expected)
})

test('a match that ended during a break closes and says so; without an answer it stays', async () => {
  const tell = vi.spyOn(dialog, 'tell').mockResolvedValue()
  await followStart(launch)
  expect(seen()).toBe('plays m1 as 42')
  server.answer = 'none'
  await syncTable()
  expect([seen(), tell.mock.calls.length]).toEqual(['plays m1 as 42', 0])
  server.answer = { ok: true, table: null }
  await syncTable()
  expect(seen()).toBeNull()
  expect(tell).toHaveBeenCalledWith(expect.objectContaining({ message: 'The game is over.' }))
})

test('a start that is still being read when they leave shows nothing in the next room', async () => {
  const start = followStart(launch)
  visit.begin()
  await start
  expect(seen()).toBeNull()
})

test('whoever has casino games switched off is led to no table, and to no match but the one they have paid for', async () => {
  takeGamesAccess({ gamesOff: true })
  await followStart({ ...launch, players: [{ playerId: 7 }] })
  expect(seen()).toBeNull()
  await followStart(launch)
  expect(seen()).toBe('plays m1 as 42')
  takeTable({ ...table, status: 'open' })
  expect(useRoom.getState().games.offer).toBeNull()
  takeGamesAccess({})
})
