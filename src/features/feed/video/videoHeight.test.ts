import type { PostVideo } from '@protocol/feed'
import { expect, test } from 'vitest'
import { videoHeight } from './videoHeight'

test.each<[string, PostVideo['metadata'] | null, number, number]>([
  ['a wide one', { width: 1920, height: 1080 }, 520, 186],
  ['the ratio itself comes first', { aspectRatio: 2, width: 10, height: 10 }, 520, 165],
  ['without a ratio, its sides count', { aspectRatio: 0, width: 10, height: 10 }, 520, 330],
  ['one side alone says nothing', { width: 1920, height: 0 }, 520, 520],
  ['no shape at all', null, 480, 480],
])('%s', (_name, metadata, maxHeight, height) =>
  expect(videoHeight({ metadata: metadata as PostVideo['metadata'] }, 330, maxHeight)).toBe(height),
)
