/*
 * Checks how news from the socket is read: ids become strings, unusable levels become 1, and names
 * that are no text become null.
 */
import type { RocketWorldNotice } from '@protocol/rocket'
import { expect, test } from 'vitest'
import { readNotice } from './readNotice'

test.each<[news: object, shown: object | null]>([
  [
    { roomId: 7, level: '3', launcherName: 'Can' },
    { roomId: '7', level: 3, launcherName: 'Can', hostName: null },
  ],
  [
    { roomId: 'r', level: 0, hostName: { x: 1 } },
    { roomId: 'r', level: 1, launcherName: null, hostName: null },
  ],
  [
    { roomId: 'r', level: '../3' },
    { roomId: 'r', level: 1, launcherName: null, hostName: null },
  ],
  [{ level: 3 }, null],
])('%j', (news, shown) => {
  // The comparison is toEqual, so a notice with a further field would fail, too.
  expect(readNotice(news as RocketWorldNotice)).toEqual(shown)
})
