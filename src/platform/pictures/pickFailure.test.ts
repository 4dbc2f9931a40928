import { expect, test } from 'vitest'
import { refuseExcess, upToMax } from './pickFailure'
import type { PickedFile, PickOptions } from './pickMedia.types'

const MB = 1024 * 1024

test.each<[string, Partial<PickedFile>, Partial<PickOptions>, string]>([
  ['a file of exactly the limit', { size: 5 * MB }, { maxBytes: 5 * MB }, 'taken'],
  ['one byte more', { size: 5 * MB + 1 }, { maxBytes: 5 * MB }, 'TOO_LARGE'],
  ['a camera that stopped a little late', { duration: 60_900 }, { maxMs: 60_000 }, 'taken'],
  ['a second more', { duration: 61_000 }, { maxMs: 60_000 }, 'TOO_LONG'],
  ['a picture, which has no length', {}, { maxMs: 60_000 }, 'taken'],
])('%s', (_name, file, limits, outcome) => {
  const files = [{ uri: 'blob:a', name: '', type: 'video/mp4', size: 1, width: 1, height: 1, ...file }]
  expect(outcomeOf(() => refuseExcess(files, { kinds: ['video'], maxSide: null, ...limits }))).toBe(outcome)
})

test('more than asked for are left out, or refused for those who want to tell of it', () => {
  const pick = (tellsTooMany: boolean) =>
    upToMax([1, 2, 3, 4], { kinds: ['image'], maxSide: 2048, max: 3, tellsTooMany })
  expect(pick(false)).toEqual([1, 2, 3])
  expect(outcomeOf(() => pick(true))).toBe('TOO_MANY')
})

function outcomeOf(pick: () => unknown): string {
  try {
    pick()
    return 'taken'
  } catch (error) {
    return (error as { code: string }).code
  }
}
