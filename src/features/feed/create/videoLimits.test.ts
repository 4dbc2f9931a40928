import type { VideoEligibility } from '@protocol/feed'
import { expect, test } from 'vitest'
import { excessOf } from './videoLimits'

const MB = 1024 * 1024

test.each<[string, { duration?: number; size: number }, Partial<VideoEligibility>, unknown]>([
  ['half a second more is taken', { duration: 20_500, size: 1 }, { maxSeconds: 20 }, null],
  ['a moment more is not', { duration: 20_510, size: 1 }, { maxSeconds: 20 }, { seconds: 20 }],
  ['without a limit, 20 seconds', { duration: 21_000, size: 1 }, { maxSeconds: 0 }, { seconds: 20 }],
  ['one byte too many', { size: 50 * MB + 1 }, { maxBytes: 50 * MB }, { megabytes: 50 }],
  ['the limit in round megabytes', { size: 50 * MB }, { maxBytes: 50_000_000 }, { megabytes: 48 }],
  ['no limit for its size', { size: 500 * MB }, { maxBytes: 0 }, null],
])('%s', (_name, video, limits, excess) => expect(excessOf(video, { allowed: true, ...limits })).toEqual(excess))
