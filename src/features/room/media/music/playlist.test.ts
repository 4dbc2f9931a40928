/*
 * Tests the stored playlist against a phone storage that is one string in memory. Each change
 * reads that string, alters the list and writes it back, so a test can prepare `stored` beforehand
 * and look at the `playlist` store afterwards. Loading again shows what was really written.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { DeviceAudioFile } from '@/platform/music/musicStream.types'
import { kv } from '@/platform/storage/kv'
import {
  addToPlaylist,
  backfillPlaylistUris,
  loadPlaylist,
  noteDuration,
  playlist,
  removeFromPlaylist,
} from './playlist'

/**
 * Resetting this is enough between tests: changes start from the stored text, not from what the
 * store still shows.
 */
let stored: string | null = null
const song = (filePath: string, sourceUri: string | null = null) => ({
  title: filePath,
  filePath,
  sourceUri,
  duration: 0,
  fileSize: 1234,
  mimeType: 'audio/mpeg',
})
/**
 * One line for each song, with "-" where the address is missing.
 */
const shown = () => playlist.get()?.map(({ title, sourceUri }) => `${title} ${sourceUri ?? '-'}`)

beforeEach(() => {
  stored = null
  vi.spyOn(kv, 'get').mockImplementation(async () => stored)
  vi.spyOn(kv, 'set').mockImplementation(async (pairs) => {
    stored = Object.values(pairs)[0] ?? null
  })
})

// In turn: a, then b in front of it, then a's missing address filled in, then "x" ignored because
// a has one by now. Without the queue, all four would read the same empty list and the last write
// would win.
test('songs come first in, last out, once for each file, also when they come at the same time', async () => {
  await Promise.all(
    [song('/a.mp3'), song('/b.mp3'), song('/a.mp3', 'content://a'), song('/a.mp3', 'x')].map(addToPlaylist),
  )
  expect(shown()).toEqual(['/b.mp3 -', '/a.mp3 content://a'])
  await removeFromPlaylist([playlist.get()?.[0]?.id ?? ''])
  await loadPlaylist()
  expect(shown()).toEqual(['/a.mp3 content://a'])
})

// The size of 1234 is that of `song`; with 99 the name alone is no match.
test.each<[string, DeviceAudioFile, string]>([
  ['the same path', { path: '/old/a.mp3', uri: 'new' }, 'new'],
  ['a file that has moved', { path: '/new/a.mp3', uri: 'new', fileName: 'a.mp3', size: 1234 }, 'new'],
  ['another file of that name', { path: '/new/a.mp3', uri: 'new', fileName: 'a.mp3', size: 99 }, '-'],
  ['a file without an address', { path: '/old/a.mp3' }, '-'],
])('missing addresses are filled in: %s', async (_name, file, uri) => {
  await addToPlaylist(song('/old/a.mp3'))
  await backfillPlaylistUris([file])
  expect(shown()).toEqual([`/old/a.mp3 ${uri}`])
})

test('a length that is known once the song plays stays, and one that was known before does too', async () => {
  // b was added last and stands first, so 60 is its kept length and 200 the one noted for a.
  await Promise.all([song('/a.mp3'), { ...song('/b.mp3'), duration: 60 }].map(addToPlaylist))
  for (const { id } of playlist.get() ?? []) await noteDuration(id, 200)
  await loadPlaylist()
  expect(playlist.get()?.map(({ duration }) => duration)).toEqual([60, 200])
})

// An object and null are no arrays, the entries of the third lack a path, and the fourth can't be
// parsed.
test.each(['{"id":1}', 'null', '[null, 7, {"id":"x"}]', 'no JSON'])(
  'a damaged list is an empty one: %s',
  async (text) => {
    stored = text
    await addToPlaylist(song('/a.mp3'))
    expect(shown()).toEqual(['/a.mp3 -'])
  },
)
