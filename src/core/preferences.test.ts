import { beforeEach, expect, test, vi } from 'vitest'
import { kv } from '@/platform/storage/kv'
import { definePreference, oneOf } from './preferences'

const store = new Map<string, string>()
const layout = () => definePreference('layout', 'grid', oneOf('grid', 'list'))

beforeEach(() => {
  store.clear()
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => store.get(key) ?? null,
    setItem: (key: string, text: string) => store.set(key, text),
  })
})

test.each([
  ['list', 'list'],
  ['LIST', 'grid'],
  ['', 'grid'],
  [null, 'grid'],
])('the stored text %o reads as %s', async (text, expected) => {
  if (text !== null) store.set('layout', text)
  expect(await layout().get()).toBe(expected)
})

test.each(['0.4', '"0.4"', '{', 'null'])('a number stored as %s', async (text) => {
  store.set('volume', text)
  expect(await definePreference('volume', 1).get()).toBe(text === '0.4' ? 0.4 : 1)
})

test('a choice made while the store is still read holds for all, even if it can not be written', async () => {
  store.set('layout', 'grid')
  vi.spyOn(kv, 'set').mockRejectedValueOnce(new Error('disk'))
  const preference = layout()
  const seen: string[] = []
  preference.subscribe(() => seen.push(preference.now()))
  await preference.set('list')
  expect([await preference.get(), seen]).toEqual(['list', ['list']])
})

test.each([
  [{ 'noise.old': 'false' }, 0],
  [{ 'noise.old': 'true' }, 1],
  [{ 'noise.old': 'false', noise: '2' }, 2],
])('%o, as an earlier version left it, reads as %s', async (stored, expected) => {
  for (const [key, text] of Object.entries(stored)) store.set(key, text)
  const older = { key: 'noise.old', read: (text: string) => (text === 'false' ? 0 : 1) }
  expect(await definePreference('noise', 1, { read: Number, write: String, older }).get()).toBe(expected)
})
