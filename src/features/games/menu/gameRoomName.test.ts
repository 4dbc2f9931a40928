/*
 * Checks the trimming, the cut at 36 characters and the fallback for names that are blank or
 * missing.
 */
import { expect, test } from 'vitest'
import { gameRoomName } from './gameRoomName'

test.each([
  ['  Ayşe ', "Ayşe's Game Room"],
  ['A', "A's Game Room"],
  ['x'.repeat(40), `${'x'.repeat(36)}'s Game Room`],
  ['  ', 'Game Room'],
  [undefined, 'Game Room'],
])('the room of %j is called %j', (username, name) => expect(gameRoomName(username)).toBe(name))
