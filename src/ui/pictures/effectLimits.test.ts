import { expect, test } from 'vitest'
import type { EffectKind } from './effectKind'
import { effectLimit } from './effectLimits'

const limits = { pictureMs: 5000, startMs: 20_000, longestMs: 60_000 }

test.each<[string, EffectKind, playMs: number | null, limit: number]>([
  ['a film, and a moment more', 'film', 4000, 5500],
  ['one without end', 'film', 90_000, 61_500],
  ['one that never begins', 'svga', null, 20_000],
  ['one that gives no length', 'film', 0, 20_000],
  ['a picture', 'picture', 0, 5000],
  ['one that never comes', 'picture', null, 20_000],
])('%s', (_name, kind, playMs, limit) => expect(effectLimit(kind, playMs, limits)).toBe(limit))
