import { expect, test } from 'vitest'
import { gameAddress } from './gameAddress'

const ORIGIN = 'https://games.example:8443'

test.each([
  ['https://games.example:8443/slots?yvHalf=1', 'web'],
  ['https://games.example:8443', 'web'],
  ['http://games.example:8443/slots', 'refused'],
  ['https://games.example/slots', 'refused'],
  ['https://games.example.evil.test:8443/', 'refused'],
  ['https://games.example:8443@evil.test/', 'refused'],
  ['javascript:alert(1)', 'refused'],
  ['/slots', 'refused'],
  ['', 'refused'],
  [null, 'refused'],
  ['native:ludo106?yvRoom=1', 'ludo'],
  ['NATIVE:LUDO106', 'ludo'],
  ['native:ludo1066', 'refused'],
  ['native:chess', 'refused'],
])('%j is %s', (address, kind) => expect(gameAddress(address, ORIGIN).kind).toBe(kind))

test("the room's own table lies within the room, whatever its address adds", () =>
  expect(gameAddress('native:ludo106', ORIGIN)).toMatchObject({ isRoomGame: true, isFull: true }))

test.each([
  ['?yvRoom=1#top', { isRoomGame: true, isFull: true, hasHeader: false }],
  ['?a=2&yvRoom=1&b', { isRoomGame: true }],
  ['?yvRoom=10', { isRoomGame: false, hasHeader: true }],
  ['?xyvRoom=1', { isRoomGame: false }],
  ['?yvHalf=1&yvHalfH=90', { isHalf: true, halfHeight: 90 }],
  ['?yvHalf=1&yvFull=1&yvHalfH=15', { isHalf: false, halfHeight: null }],
  ['?yvHalfH=160', { halfHeight: null }],
  ['/NewLudo/?yvNoBar=1', { isWebLudo: true, hasHeader: false }],
  ['/games/slot777/?yvHalf=1', { hasHeader: false, isFull: true, isHalf: false }],
  ['/games/goldfishing/', { hasHeader: false, isFull: false, isCompact: true }],
  ['/games/fruit-slots/', { hasHeader: true, isCompact: false }],
])('%s', (rest, flags) => expect(gameAddress(`${ORIGIN}${rest}`, ORIGIN)).toMatchObject(flags))
