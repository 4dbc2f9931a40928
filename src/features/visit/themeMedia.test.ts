import { expect, test } from 'vitest'
import { themeMedia } from './themeMedia'

test.each([
  [
    { animationUrl: '/a.MP4?v=2', imageUrl: '/a.webp' },
    { uri: '/a.MP4?v=2', isVideo: true },
  ],
  [
    { animationUrl: '/a.svga', imageUrl: '/a.mp4' },
    { uri: '/a.mp4', isVideo: true },
  ],
  [
    { animationUrl: '/a.mp4.jpg', imageUrl: '/a.webp' },
    { uri: '/a.webp', isVideo: false },
  ],
  [{ imageUrl: null }, null],
])('%o', (urls, expected) => {
  expect(themeMedia({ _id: 'theme', ...urls })).toEqual(expected)
})
