import { expect, test } from 'vitest'
import { frameScaleFromUrl } from './frameScaleFromUrl'

test.each([
  [null, 1.35],
  ['', 1.35],
  ['f.svga', 1.35],
  ['f.svga?fs=2', 2],
  ['f.svga?fs=1', 1],
  ['f.svga?fs=3', 3],
  ['f.svga?fs=0.5', 1.35],
  ['f.svga?fs=3.5', 1.35],
  ['f.svga?fs=abc', 1.35],
  ['f.svga?fs', 1.35],
  ['f.svga?fs=', 1.35],
  ['f.svga?FS=2', 1.35],
  ['f.svga?fs=1.5x', 1.5],
  ['f.svga?fs=1.5=2', 1.5],
  ['f.svga?fs=9&fs=2', 1.35],
  ['f.svga?fs&fs=2', 1.35],
  ['f.svga?fsx=2&a?fs=2&fs=2.5#x', 2.5],
  ['f.svga#?fs=2', 1.35],
])('%s gives %d', (url, scale) => expect(frameScaleFromUrl(url)).toBe(scale))
