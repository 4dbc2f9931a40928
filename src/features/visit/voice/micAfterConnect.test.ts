import { expect, test } from 'vitest'
import { type MicWish, micAfterConnect } from './micAfterConnect'

test.each<[string, Partial<Parameters<typeof micAfterConnect>[0]>, MicWish]>([
  ['somebody who has just sat down', {}, 'open'],
  ['back after a break, muted before', { wasMuted: true }, 'closed'],
  ['the same with music of their own', { wasMuted: true, hasMusic: true }, 'openSilent'],
  ['music alone mutes nobody', { hasMusic: true }, 'open'],
  ['muted by a moderator, whatever plays', { isForced: true, hasMusic: true }, 'closed'],
])('%s', (_name, before, wish) => {
  expect(micAfterConnect({ isForced: false, wasMuted: false, hasMusic: false, ...before })).toBe(wish)
})
