/*
 * Asks `roomRights` about pairs of viewer and target, and compares the granted rights as one
 * string of names. The cases share one room, or a copy of it that gives the viewer the owner's
 * powers; null stands for a room that hasn't loaded.
 */
import { expect, test } from 'vitest'
import type { LiveRoomRecord } from '../room'
import { roomRights } from './roomRights'

/**
 * One admin is a bare id, the other a record around a user, and both have to be found. The host is
 * listed as an admin too, but stays the host because that is checked first.
 */
const room: LiveRoomRecord = {
  _id: 'r1',
  roomName: '',
  host: { _id: 'host' },
  admins: ['admin', { user: { id: 'admin2' } } as object, 'host'],
}
const owners = { ...room, ownerPowers: true }

/**
 * The names keep the order in which `roomRights` builds its result, so the expected strings depend
 * on that order.
 */
const rightsOf = (...question: Parameters<typeof roomRights>): string =>
  Object.entries(roomRights(...question))
    .filter(([, may]) => may)
    .map(([right]) => right)
    .join(' ')

const moderation = 'mute lock kickSeat kickRoom'

// Staff rights are added to those of the role: a host who is staff keeps "block" and "makeAdmin".
test.each<[string, string, string | null, LiveRoomRecord | null, boolean, string]>([
  ['the host and an admin', 'host', 'admin2', room, false, `${moderation} block removeAdmin`],
  ['the host and a guest', 'host', 'can', room, false, `${moderation} block makeAdmin`],
  ['the host on the own seat', 'host', 'host', room, false, 'mute'],
  ['an admin and a guest', 'admin', 'can', room, false, moderation],
  ['an admin and another', 'admin', 'admin2', room, false, ''],
  ['an admin and the host', 'admin', 'host', room, false, ''],
  ["with the owner's powers, an admin", 'ali', 'admin', owners, false, `${moderation} block removeAdmin`],
  ["with the owner's powers, the host", 'ali', 'host', owners, false, ''],
  ['a guest and another', 'can', 'ali', room, false, ''],
  ['a guest on the own seat', 'can', 'can', room, false, ''],
  ['staff and the host', 'can', 'host', room, true, moderation],
  // To leave it there is "Leave Seat".
  ['staff on the own seat', 'can', 'can', room, true, 'mute lock'],
  ['staff who host the room, and a guest', 'host', 'can', room, true, `${moderation} block makeAdmin`],
  ['an admin and an empty seat', 'admin', null, room, false, 'mute lock invite take'],
  ['staff and an empty seat', 'can', null, room, true, 'mute lock invite take'],
  ['a guest and an empty seat', 'can', null, room, false, ''],
  ['before the room has loaded', 'host', 'can', null, false, ''],
])('%s', (_name, viewer, target, where, isStaff, expected) => {
  expect(rightsOf(viewer, target, where, isStaff)).toBe(expected)
})
