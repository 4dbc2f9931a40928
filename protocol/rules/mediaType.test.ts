/*
 * Checks that a file's kind is told from its opening bytes, written here as hex, with undefined
 * for bytes that match no known beginning.
 */
import { expect, test } from 'vitest'
import { mediaTypeOf } from './mediaType'

test.each([
  ['ffd8ffe000104a4649460001', 'image/jpeg'],
  ['89504e470d0a1a0a0000000d', 'image/png'],
  ['524946460a1a000057454250', 'image/webp'],
  ['524946460a1a000057415645', undefined],
  ['000000246674797068656963', 'image/heic'],
  ['000000146674797071742020', 'video/quicktime'],
  ['0000000a6674797069736f6d', 'video/mp4'],
  ['00000020667479704d344120', undefined],
  ['1a45dfa39f4286810142f781', 'video/webm'],
  ['3c68746d6c3e', undefined],
])('%s… is %s', (head, type) => {
  // Two hex digits make one byte: "ffd8" becomes 255, 216.
  expect(mediaTypeOf(Uint8Array.from(head.match(/../g) ?? [], (byte) => Number.parseInt(byte, 16)))).toBe(type)
})
