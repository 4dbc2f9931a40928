/*
 * Builds small WebP files byte by byte to check how `webpDuration` adds up frames, then checks
 * what `getWebpAnimationDuration` makes of stored times.
 */
import { expect, test, vi } from 'vitest'
import { kv } from '@/platform/storage/kv'
import { getWebpAnimationDuration, webpDuration } from './webpDuration'

/**
 * Lowest byte first, as the parser reads: 70000 becomes 112, 17, 1.
 */
const number = (value: number, bytes: number) => Array.from({ length: bytes }, (_, i) => (value >> (8 * i)) & 255)
const chunk = (code: string, payload: number[]) => [
  ...Array.from(code, (letter) => letter.charCodeAt(0)),
  ...number(payload.length, 4),
  ...payload,
  ...(payload.length % 2 ? [0] : []),
]
/**
 * Eight bytes of header and twelve of filler put the time at byte 20 of the chunk.
 */
const frame = (ms: number, more = 0) => chunk('ANMF', [...Array(12).fill(9), ...number(ms, 3), ...Array(more).fill(1)])
const file = (...chunks: number[][]) => new Uint8Array(chunk('RIFF', [87, 69, 66, 80, ...chunks.flat()]))

// Half a file has 50 bytes but announces 8 + 52 = 60, hence null.
test.each<[string, Uint8Array, number | null]>([
  ['frames of any length', file(chunk('VP8X', [1, 2, 3]), frame(40), frame(70_000, 4)), 70_040],
  ['frames without a time', file(frame(0), frame(0)), 0],
  ['a still picture', file(chunk('VP8 ', Array(30).fill(7))), null],
  ['half a file', file(frame(40), frame(40)).slice(0, 50), null],
  ['a chunk longer than the file', file(frame(40), [65, 66, 67, 68, 255, 255, 255, 127, 0]), 40],
])('%s', (_name, bytes, ms) => expect(webpDuration(bytes)).toBe(ms))

test.each([
  ['{"duration":800,"isGif":true}', null],
  ['800', 800],
])('a vehicle whose time is stored as %s drives for %s ms', async (stored, ms) => {
  vi.spyOn(kv, 'get').mockResolvedValue(stored)
  expect(await getWebpAnimationDuration('car.gif')).toBe(ms)
})
