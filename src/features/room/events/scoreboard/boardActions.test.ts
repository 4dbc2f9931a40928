import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { fakeRoomSocket } from '@/features/visit/line/fakeRoomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { dialog } from '@/ui/sheets/dialog'
import { restartRound, startRound, stopCounting } from './boardActions'
import './scoreboard.room'
import { fetchHistory } from './boardRounds'
import { hasPointsToLose } from './scoreboardState'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

const server = fakeRoomSocket()
const { socket, sent } = server
const tell = (news: object) => server.tell('scoreboard:nty', news)

beforeEach(() => {
  server.beginVisit()
  useRoomVisit.setState({ activeRoomId: '42' })
  useRoom.setState({ phase: 'joined', isHost: true, me: { id: 'can', isInvisible: false } })
  vi.spyOn(dialog, 'tell').mockResolvedValue()
})
afterEach(server.endVisit)

test('whoever comes asks for the board, and takes only that of their room', () => {
  server.tell('voice:room_state', {})
  expect(sent).toEqual([['scoreboard:get', { roomId: '42', v: 2 }]])
  tell({ roomId: '7', status: 'running' })
  expect(useRoom.getState().scoreboard).toBeNull()
  tell({ roomId: 42, status: 'running', isManual: true })
  expect(useRoom.getState().scoreboard).toMatchObject({ status: 'running', isManual: true })
})

test('a host starts a round, and the next one like it', () => {
  expect(startRound({ clearMode: 'leave_room', minutes: 10 })).toBe(true)
  tell({ status: 'idle', clearMode: 'leave_room', duration: 600 })
  restartRound()
  const start = ['scoreboard:start', { roomId: '42', clearMode: 'leave_room', durationMinutes: 10 }]
  expect(sent).toEqual([start, start])
})

test('a round that has ended during the question needs no stop', async () => {
  tell({ status: 'running' })
  const ask = vi.spyOn(dialog, 'ask').mockResolvedValue(true)
  await stopCounting()
  ask.mockImplementation(async () => {
    tell({ status: 'idle' })
    return true
  })
  expect(await stopCounting()).toBe(true)
  expect(sent).toEqual([['scoreboard:stop', { roomId: '42' }]])
})

test('without a connection nothing starts, and that is said', () => {
  socket.connected = false
  expect(startRound({ clearMode: 'leave_room', minutes: 10 })).toBe(false)
  expect(useRoom.getState().lastRound.minutes).toBe(0)
  expect(dialog.tell).toHaveBeenCalledOnce()
})

test.each([
  ['points in a running round', 'running', 30, true],
  ['no points yet', 'running', 0, false],
  ['no round runs', 'idle', 30, false],
])('leaving costs points: %s', (_name, status, score, expected) => {
  tell({ status, seats: [{ seatNumber: 2, score, user: 'can' }] })
  expect(hasPointsToLose(useRoom.getState())).toBe(expected)
})

test('people who hide stay masked in results and in the rounds of before', async () => {
  const mask = { id: 'can', name: 'Hidden User 48213', avatar: 'mask.png', formerName: 'Can' }
  useRoom.setState({ hidden: [mask] })
  const standings = [{ user: 'can', nick: 'Can', avatar: 'can.webp', score: 30 }]
  tell({ status: 'idle', act: 'prepare', result: { standings } })
  expect(useRoom.getState().scoreboardResult?.standings[0]).toMatchObject({ nick: mask.name, score: 30 })

  const history = fetchHistory()
  server.tell('scoreboard:history_result', { roomId: 42, rounds: [{ roundId: 'a', winner: standings[0] }] })
  expect((await history)[0]?.winner?.nick).toBe(mask.name)
  const refused = fetchHistory()
  server.tell('scoreboard:history_result', { roomId: 42, failed: true })
  await expect(refused).rejects.toMatchObject({ kind: 'refused' })
})
