import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { messagesStore } from '@/features/visit/chat/roomChat'
import { fakeRoomSocket } from '@/features/visit/line/fakeRoomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { dialog } from '@/ui/sheets/dialog'
import { handleChangeMicMode } from '../../state/hostOptions.room'
import { cancelBattle, prepareBattle, startBattle } from './battleActions'
import './battle.room'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

const server = fakeRoomSocket()
const { socket, sent } = server
const plan = { duration: 300, hostTeam: 'none' } as const

beforeEach(() => {
  server.beginVisit()
  useRoomVisit.setState({ activeRoomId: 'r1' })
  useRoom.setState({ phase: 'joined', isHost: true, seats: [null, null, null, null, null] })
  vi.spyOn(dialog, 'tell').mockResolvedValue()
})
afterEach(server.endVisit)

test('a host prepares a battle, starts it and calls it off', () => {
  expect(prepareBattle(plan)).toBe(true)
  expect(useRoom.getState()).toMatchObject({ battlePrep: plan, seats: { length: 9 } })
  expect([prepareBattle(plan), handleChangeMicMode(5)]).toEqual([false, false])

  // It stays prepared until the server has begun it.
  expect(startBattle()).toBe(true)
  expect(useRoom.getState().battlePrep).toBe(plan)
  server.tell('battle:start', { ...plan, endsAt: '2026-12-24T10:15:00.000Z' })
  cancelBattle()
  expect(useRoom.getState().activeBattle).not.toBeNull()
  expect(sent).toEqual([
    ['voice:change_mic_mode', { roomId: 'r1', maxSeats: 9 }],
    ['battle:prepare', { roomId: 'r1', ...plan }],
    ['battle:start', { roomId: 'r1', ...plan }],
    ['battle:cancel', { roomId: 'r1' }],
  ])
})

test('without a connection nothing changes, and that is said', () => {
  socket.connected = false
  expect(prepareBattle(plan)).toBe(false)
  expect(useRoom.getState()).toMatchObject({ battlePrep: null, seats: { length: 5 } })
  useRoom.setState({ battlePrep: plan })
  expect(startBattle()).toBe(false)
  cancelBattle()
  expect(useRoom.getState().battlePrep).toBe(plan)
  expect(dialog.tell).toHaveBeenCalledTimes(3)
  expect(sent).toEqual([])
})

test('everybody reads how it ended, and hidden people stay so among the winners', () => {
  useRoom.setState({ hidden: [{ id: 'can', name: 'Hidden User 48213', avatar: 'mask.png', formerName: 'Can' }] })
  const end = (data: object) => server.tell('battle:ended', data)
  end({ winner: 'red', redPK: 30, mvpSender: { name: 'Can', avatar: 'can.webp' }, mvpReceiver: { name: 'Ayse' } })
  const { battleResult } = useRoom.getState()
  expect(battleResult).toMatchObject({ winner: 'red', redPK: 30, bluePK: 0, mvpReceiver: { name: 'Ayse' } })
  expect(battleResult?.mvpSender?.name).toBe('Hidden User 48213')
  expect(battleResult?.mvpSender?.avatar).not.toBe('can.webp')

  end({ winner: 'none' })
  end({ winner: 'blue', reason: 'cancelled' })
  expect(messagesStore.get()).toMatchObject([
    { words: ['Team Battle ended! Red Team wins!'] },
    { words: ['Team Battle ended! Draw'] },
    { words: ['Team Battle was cancelled by the host.'] },
  ])
})
