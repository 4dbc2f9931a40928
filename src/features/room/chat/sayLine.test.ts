import { expect, test, vi } from 'vitest'
import { fakeRoomSocket } from '@/features/visit/line/fakeRoomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import './chatEvents.room'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
const announce = vi.hoisted(() => vi.fn())
vi.mock('@/platform/screen/announce', () => ({ announce }))

test('who listens to a busy room hears the first line at once, and then the last three, five seconds after each reading', () => {
  vi.useFakeTimers()
  const server = fakeRoomSocket()
  server.beginVisit()
  useRoomVisit.setState({ activeRoomId: 'room', isMinimized: false })
  const say = (id: number) =>
    server.tell('voice:message_received', { message: { _id: id, message: `${id}`, user: { username: 'Can' } } })

  for (let id = 1; id <= 100; id++) {
    say(id)
    vi.advanceTimersByTime(100)
  }
  vi.advanceTimersByTime(10_000)
  say(101)
  server.endVisit()
  vi.useRealTimers()
  const told = announce.mock.calls.map(([text]) => text)
  expect(told).toEqual(['Can: 1', 'Can: 52\nCan: 53\nCan: 54', 'Can: 98\nCan: 99\nCan: 100', 'Can: 101'])
})
