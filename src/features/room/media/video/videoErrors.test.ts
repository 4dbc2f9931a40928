import type { LiveRoomRecord } from '@protocol/room'
import { beforeEach, expect, test, vi } from 'vitest'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { roomVideo } from './roomVideo'
import { onPlayerError, retryVideo, videoError } from './videoErrors'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('react-native', () => ({ AppState: { addEventListener() {} }, NativeModules: {}, Platform: { OS: 'web' } }))

let reload = vi.fn()
const open = (vid: string) => useRoom.setState({ room: {} as LiveRoomRecord, video: { vid } })

beforeEach(() => {
  vi.useFakeTimers()
  reload = vi.fn()
  vi.spyOn(roomVideo, 'reload').mockImplementation(() => reload())
  visit.begin()
  open('a')
})

/** As a player that plays nothing, until no attempt follows any more. */
function failForGood() {
  while (videoError.get() === null) {
    onPlayerError(150)
    vi.advanceTimersByTime(1200)
  }
}

test('a video gets two new attempts before it says why it fails, and two more after a touch', () => {
  failForGood()
  expect([reload.mock.calls.length, videoError.get()]).toEqual([2, 150])
  retryVideo()
  expect(videoError.get()).toBeNull()
  failForGood()
  expect(reload).toHaveBeenCalledTimes(5)
})

test('the next video begins without the failures of the last one', () => {
  onPlayerError(150)
  open('b')
  vi.advanceTimersByTime(5000)
  expect(reload).not.toHaveBeenCalled()
  failForGood()
  open('c')
  expect(videoError.get()).toBeNull()
})
