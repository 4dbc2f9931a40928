import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { pause } from '@/core/pause'
import { fakeRoomSocket } from '../line/fakeRoomSocket'
import { useRoomVisit } from '../roomVisit'
import { useRoom } from '../useRoom'
import { endSeat, planSeat, rememberSeat } from './seatVoice'
import { voiceEvents } from './voiceLink'

const { taken } = vi.hoisted(() => ({ taken: [] as number[] }))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('../roomsApi', () => ({ takeSeat: async (_room: string, seat: number) => void taken.push(seat) }))

const server = fakeRoomSocket()
beforeEach(() => {
  taken.length = 0
  server.beginVisit()
  useRoomVisit.setState({ activeRoomId: 'room' })
  useRoom.setState({ mySeat: 5 })
})
afterEach(server.endVisit)

const loseSeat = () => useRoom.setState({ mySeat: null })
const beRemoved = () => {
  endSeat()
  loseSeat()
}
/** After a short break of the line. */
const rejoin = () => planSeat(null)

test.each<[string, (sitAgain: () => void) => void, number[]]>([
  ['freed for a place in another room', (sitAgain) => [loseSeat(), sitAgain()], [5]],
  [
    'freed, and is being taken again while they turn round at yet another room',
    (sitAgain) => [loseSeat(), sitAgain(), voiceEvents.emit('connected'), sitAgain()],
    [5],
  ],
  ['ended by a moderator', (sitAgain) => [beRemoved(), sitAgain()], []],
  ['kept, and left from another window later', (sitAgain) => [sitAgain(), loseSeat(), rejoin()], []],
])('a seat that was %s', async (_name, happen, expected) => {
  happen(rememberSeat())
  voiceEvents.emit('connected')
  await pause(0)
  expect(taken).toEqual(expected)
})
