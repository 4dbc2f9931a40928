import { expect, test } from 'vitest'
import { readVolume } from './videoVolume'

test.each([
  ['42.5', 42.5],
  ['150', 100],
  ['-5', 0],
  ['loud', undefined],
  ['', undefined],
])('a stored loudness of "%s" counts as %s', (stored, volume) => expect(readVolume(stored)).toBe(volume))
