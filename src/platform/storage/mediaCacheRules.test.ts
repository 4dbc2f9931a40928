import { beforeEach, expect, test, vi } from 'vitest'
import { createMediaCache, fileNameOf } from './mediaCacheRules'

const NOW = 1_700_000_000_000
const MINUTE = 60_000
const MiB = 1024 * 1024
const GiB = 1024 * MiB

beforeEach(() => {
  vi.useFakeTimers({ now: NOW })
  return () => vi.useRealTimers()
})

type Files = Record<string, [size: number, minutesOld: number]>

/** Files in memory, and a server that has what is `served`, by size. */
function phone(files: Files = {}, freeSpace = 10 * GiB) {
  const disk = new Map(
    Object.entries(files).map(([name, [size, minutesOld]]) => [name, { size, changedAt: NOW - minutesOld * MINUTE }]),
  )
  const served: Record<string, number> = {}
  const requests: string[] = []
  const find = (name: string) => {
    const file = disk.get(name)
    if (!file) throw new Error(`No file ${name}`)
    return file
  }
  const cache = createMediaCache({
    addressOf: (name) => `file:///cache/${name}`,
    exists: (name) => disk.has(name),
    size: (name) => find(name).size,
    delete: (name) => void disk.delete(find(name) && name),
    async rename(from, to) {
      disk.set(to, find(from))
      disk.delete(from)
    },
    async download(url, name) {
      requests.push(url)
      disk.set(name, { size: 10, changedAt: Date.now() })
      await null
      if (served[url] === undefined) throw new Error('404')
      disk.set(name, { size: served[url], changedAt: Date.now() })
    },
    list: async () => [...disk].map(([name, file]) => ({ name, ...file })),
    deleteAll: () => disk.clear(),
    freeSpace: () => freeSpace,
  })
  return { ...cache, served, requests, names: () => [...disk.keys()] }
}

test.each([
  ['abc', '17862'],
  ['img/a.png', '56cb3e30.png'],
  ['fx/frame.svga?fs=1.5', '4c8d6b8c.svga'],
  ['fx/frame.svga#x', '30d69650.svga'],
  ['dir/', '2f0d42'],
])('%s is stored as %s', (url, name) => expect(fileNameOf(url)).toBe(name))

test('ten wishes for one address make one request, and then it plays from the disk', async () => {
  const { served, requests, names, ...cache } = phone()
  served['img/a.png'] = 1024
  const wishes = Array.from({ length: 10 }, () => cache.preCacheMedia('img/a.png'))
  expect(await cache.resolveMediaUrl('img/a.png')).toBe('img/a.png')

  await Promise.all(wishes)
  await cache.preCacheMedia('img/a.png')
  expect(requests).toEqual(['img/a.png'])
  expect(names()).toEqual(['56cb3e30.png'])
  expect(await cache.resolveMediaUrl('img/a.png')).toBe('file:///cache/56cb3e30.png')
})

test.each([
  ['an error', undefined],
  ['too small a file', 1023],
])('%s leaves nothing behind, and the next wish asks again', async (_name, size) => {
  const { served, names, ...cache } = phone()
  if (size) served.abc = size
  await cache.preCacheMedia('abc')
  expect(names()).toEqual([])

  served.abc = 2000
  await cache.preCacheMedia('abc')
  expect(await cache.resolveMediaUrl('abc')).toBe('file:///cache/17862')
})

test('a stored file that is too small goes when it is met', async () => {
  const { names, ...cache } = phone({ '17862': [1023, 1] })
  expect(await cache.resolveMediaUrl('abc')).toBe('abc')
  expect(names()).toEqual([])
})

const hundreds = { new: [100 * MiB, 1], old: [100 * MiB, 3], middle: [100 * MiB, 2] } satisfies Files

test.each<[string, Files, freeSpace: number, left: string[]]>([
  ['300 MiB stay while there is room', hundreds, 2 * GiB, ['new', 'old', 'middle']],
  ['on a full phone the oldest go, down to 150 MiB', hundreds, 1.5 * GiB, ['new']],
  [
    'nobody gets more than 1 GiB, and then the oldest go down to 850 MiB',
    { a: [500 * MiB, 9], b: [400 * MiB, 8], c: [400 * MiB, 7] },
    10 * GiB,
    ['b', 'c'],
  ],
  ['an abandoned download goes and does not count', { 'a.tmpdl-1': [100 * MiB, 120], b: [150 * MiB, 9] }, GiB, ['b']],
  ['a running download counts and stays', { 'a.tmpdl-1': [180 * MiB, 10], b: [30 * MiB, 5] }, GiB, ['a.tmpdl-1']],
])('%s', async (_name, files, freeSpace, left) => {
  const { names, ...cache } = phone(files, freeSpace)
  await cache.resolveMediaUrl('abc')
  await vi.runAllTimersAsync()
  expect(names()).toEqual(left)
})

test('tidies up once in a run of the app', async () => {
  const { served, ...cache } = phone({}, GiB)
  served.abc = 300 * MiB
  await cache.preCacheMedia('abc')
  await cache.resolveMediaUrl('abc')
  await vi.runAllTimersAsync()
  expect(await cache.resolveMediaUrl('abc')).toBe('file:///cache/17862')
})
