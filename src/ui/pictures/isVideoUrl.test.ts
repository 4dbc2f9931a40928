import { expect, test } from 'vitest'
import { isVideoUrl } from './isVideoUrl'

test.each([
  ['clip.MOV', true],
  ['clip.mp4?t=3', true],
  ['clip.m4v#start', true],
  ['clip.mp4.jpg', false],
  ['picture.jpg?from=clip.mp4', false],
  [undefined, false],
])('%s is a video: %s', (url, isVideo) => expect(isVideoUrl(url)).toBe(isVideo))
