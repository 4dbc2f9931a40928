import { expect, test } from 'vitest'
import { isMoving } from './movingPictures.web'

const bytes = (...parts: (string | number[])[]) =>
  Uint8Array.from(
    parts.flatMap((part) => (typeof part === 'string' ? Buffer.from(part, 'latin1').toJSON().data : part)),
  )
const part = (name: string, length: number) => [0, 0, 0, length, ...bytes(name), ...Array(length + 4).fill(7)]
const webp = (header: string, marks: number) =>
  bytes('RIFF', [9, 9, 9, 9], 'WEBP', header, [10, 0, 0, 0, marks, 0, 0, 0])
const png = (...parts: number[][]) => bytes('\x89PNG\r\n\x1a\n', ...parts)

test.each([
  ['GIF', bytes('GIF89a'), true],
  ['WebP with frames', webp('VP8X', 0x12), true],
  ['WebP with only an alpha channel', webp('VP8X', 0x10), false],
  ['simple WebP', webp('VP8 ', 0x02), false],
  ['PNG with frames', png(part('IHDR', 13), part('acTL', 8), part('IDAT', 5)), true],
  ['PNG', png(part('IHDR', 13), part('IDAT', 5), part('acTL', 8)), false],
  ['PNG cut off', png([0, 0, 0]), false],
  ['JPEG', bytes('\xff\xd8\xff\xe0'), false],
  ['nothing', bytes(), false],
])('%s moves: %s', (_, file, moves) => expect(isMoving(file)).toBe(moves))
