import { expect, test } from 'vitest'
import { moved, placeAfterDrag } from './albumOrder'

test.each<[string, from: number, dx: number, album: string]>([
  ['half a place to the right counts', 0, 44, 'bacde'],
  ['less does not', 0, 43.5, 'abcde'],
  ['half a place to the left does not', 1, -44, 'abcde'],
  ['more does', 1, -44.5, 'bacde'],
  ['over two others', 1, 176, 'acdbe'],
  ['far beyond the end', 1, 2000, 'acdeb'],
  ['far beyond the beginning', 3, -2000, 'dabce'],
])('%s', (_name, from, dx, album) => {
  const photos = [...'abcde']
  expect(moved(photos, from, placeAfterDrag(from, dx, photos.length)).join('')).toBe(album)
})
