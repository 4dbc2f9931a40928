import { YTState } from '@protocol/roomMedia'
import { expect, test } from 'vitest'
import { addSample, offsetOf, type PlayerStep, readVideo, stepsTo } from './videoSync'

const { PLAYING, PAUSED, BUFFERING } = YTState
const NOW = 100_000

/** The player stands at second 50 of "a". */
test.each<[string, object, PlayerStep[]]>([
  ['runs on within 1.5 s', { second: 41.5, serverTs: NOW - 10_000 }, [['play']]],
  ['jumps beyond', { second: 41.6, serverTs: NOW - 10_000 }, [['seekTo', 52.1], ['play']]],
  ['jumps back', { second: 0, serverTs: NOW }, [['seekTo', 0.5], ['play']]],
  ['stays while paused', { playStatus: PAUSED, second: 50, serverTs: NOW - 10_000 }, [['pause']]],
  ['another one, in its middle', { vid: 'b', second: 5, serverTs: NOW - 4000 }, [['load', 9.5], ['play']]],
  ['another one, paused', { vid: 'b', playStatus: PAUSED, second: 5, serverTs: 1 }, [['load', 5], ['pause']]],
  ['a clock that runs behind', { second: 50, serverTs: NOW + 5000 }, [['play']]],
  ['a state that asks for nothing', { playStatus: BUFFERING, second: 50, serverTs: NOW }, []],
  ['no second', { second: 'soon', serverTs: NOW }, [['play']]],
  ['no time', { second: 50, serverTs: 'now' }, [['play']]],
])('%s', (_name, told, steps) => {
  const video = readVideo({ vid: 'a', playStatus: PLAYING, ...told })
  expect(video && stepsTo(video, { vid: 'a', second: 50 }, NOW)).toEqual(steps)
})

test.each([undefined, {}, [], 'a', { vid: '' }, { vid: 7 }, { vid: 'a', stopped: true }])('%j is no video', (told) =>
  expect(readVideo(told)).toBeNull(),
)

test('the fastest of the last twelve messages sets the clock', () => {
  expect(offsetOf([])).toBe(0)
  expect(offsetOf([-300, -120, -500].reduce(addSample, [] as readonly number[]))).toBe(-120)
  const later = Array<number>(12).fill(-400)
  expect(offsetOf([-120, ...later].reduce(addSample, [] as readonly number[]))).toBe(-400)
})
