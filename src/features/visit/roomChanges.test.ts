import type { LiveRoomServerEvents, RoomUser } from '@protocol/room'
import { expect, test } from 'vitest'
import { buildMember, buildParticipant } from './people/roomPeople'
import { changeRoom, type RoomChange } from './roomChanges'
import { type RoomState, useRoom } from './useRoom'

const ayse: RoomUser = { _id: 'ayse', username: 'ayse', profilePicture: 'a.webp', equippedFrameUrl: 'f.svga', age: 23 }
const can: RoomUser = { _id: 'can', username: 'can', profilePicture: 'c.webp' }
const leyla: RoomUser = {
  ...ayse,
  _id: 'leyla',
  username: 'leyla',
  equippedMicWaveUrl: 'w.svga',
  equippedNickEffect: 'legendary',
  vip: { level: 7 },
  vipSettings: { isInvisible: true },
  hiddenId: 48213,
}
const me = { id: 'ayse', isInvisible: false }
const sitting = (user: RoomUser) => buildParticipant(user, {}, null, me)
const member = (user: RoomUser) => buildMember(user, 'listener', me)

/** Ayşe, the host, sits on 1, leyla hides on 2, 3 is free. Can listens. */
const room: RoomState = {
  ...useRoom.getState(),
  phase: 'joined',
  me,
  mySeat: 1,
  room: { _id: 'r1', roomName: 'Sahne', host: { _id: 'ayse' }, admins: ['can'], stats: { currentListeners: 3 } },
  seats: [sitting(ayse), sitting(leyla), null],
  members: [ayse, leyla, can].flatMap((user) => member(user) ?? []),
}

const after = <Name extends keyof LiveRoomServerEvents>(
  name: Name,
  data: Partial<LiveRoomServerEvents[Name]>,
  before = room,
) => changeRoom(before, { name, data } as RoomChange)

const names = ({ seats }: RoomState) => seats.map((slot) => (slot?.id ? slot.name : slot))
const listed = ({ members }: RoomState) => members.map(({ name, role }) => `${name}, ${role}`)

test('people sit down, move and leave', () => {
  const taken = after('room:seat_taken', { seatNumber: 3, user: can })
  expect(names(taken)).toEqual(['ayse', 'Hidden User 48213', 'can'])
  expect(taken.seats[2]).toMatchObject({ role: 'admin' })
  expect(taken.seats[0]).toBe(room.seats[0])

  const moved = after('room:seat_moved', { seatNumber: 3, fromSeatNumber: 2, user: ayse })
  expect(names(moved)).toEqual([null, 'Hidden User 48213', 'ayse'])

  const left = after('room:seat_left', { seatNumber: 1, userId: 'ayse' })
  expect([names(left), left.mySeat]).toEqual([[null, 'Hidden User 48213', null], null])
})

test('people come and go', () => {
  const come = after('room:user_joined', { user: { userId: 'deniz', userName: 'deniz' }, memberCount: 12 })
  expect(come.members).toHaveLength(4)
  expect(come.room?.stats?.currentListeners).toBe(12)

  // A second time brings no second member, and a count of 0 or no number at all leaves us to count.
  for (const memberCount of [0, 'many' as unknown as number]) {
    const again = after('room:user_joined', { user: can, memberCount })
    expect(again.members).toBe(room.members)
    expect(again.room?.stats?.currentListeners).toBe(4)
  }

  const gone = after('room:user_left', { userId: 'leyla' })
  expect(listed(gone)).toEqual(['ayse, listener', 'can, listener'])
  expect(names(gone)).toEqual(['ayse', null, null])
  const nobody = [1, 2, 3, 4].reduce((state) => after('room:user_left', {}, state), room)
  expect(nobody.room?.stats?.currentListeners).toBe(0)
})

test('hidden people show nothing but a number', () => {
  const nothing = { name: 'Hidden User 48213', avatar: 'assets/images/hidden-user.png', equippedFrameUrl: null }
  const unknown = { ...nothing, vipLevel: 0, equippedNickEffect: null, isInvisible: true }
  expect(room.seats[1]).toMatchObject({ ...unknown, equippedMicWaveUrl: null })
  expect(room.members[1]).toMatchObject({ ...unknown, username: '', age: null })

  const empty = { ...room, members: [] }
  const anonymous = after(
    'room:user_joined',
    { anonymousJoin: true, hiddenUser: { userId: 'x', hiddenId: 48213 } },
    empty,
  )
  expect(anonymous.members).toEqual([{ ...room.members[1], id: 'x' }])

  const look = { name: 'leyla', avatar: 'a.webp', equippedFrameUrl: 'f.svga', equippedMicWaveUrl: 'w.svga' }
  expect(after('room:participant_updated', { userId: 'leyla', ...look })).toBe(room)
  // Who hides sees themselves masked, whatever the event says of them.
  const hiding = { ...room, me: { id: 'can', isInvisible: true } }
  expect(names(after('room:seat_taken', { seatNumber: 3, user: can }, hiding))[2]).toBe('Hidden User')
})

test('admins come and go', () => {
  const added = after('room:admin_added', { admin: { userId: 'leyla' } })
  expect(added.room?.admins).toHaveLength(2)
  expect(listed(added)).toContain('Hidden User 48213, admin')
  expect(after('room:admin_removed', { targetUserId: 'can' }).room?.admins).toEqual([])
})

test('the room itself changes', () => {
  const edited = after('room:updated', { updates: { announcement: null, roomName: 'Yeni', password: '1' } })
  expect(edited.room).toEqual({ ...room.room, announcement: null, roomName: 'Yeni' })
  expect(after('voice:mic_mode_changed', { maxSeats: 1 })).toMatchObject({ seats: [room.seats[0]], mySeat: 1 })
  expect(changeRoom(room, { name: 'voice:chat_locked', data: {} }).settings).toEqual({ isChatLocked: true })

  const state = after('voice:room_state', {
    room: { _id: 'r1', roomName: 'Sahne' },
    seats: [{ seatNumber: 8, user: can }],
  })
  expect(names(state)).toEqual([null, null, null, null, null, null, null, 'can'])
  expect(state.room).toBe(room.room)
})

test.each<[string, RoomChange['name'], object]>([
  ['a seat without a user', 'room:seat_taken', { seatNumber: 3 }],
  ['a user without a seat', 'room:seat_taken', { user: can }],
  ['seat 0', 'room:seat_moved', { seatNumber: 0, user: ayse }],
  ['seat 99', 'room:seat_taken', { seatNumber: 99, user: ayse }],
  ['the first half of a move', 'room:seat_left', { seatNumber: 1, userId: 'ayse', reason: 'moved' }],
  ['nobody', 'room:user_joined', { memberCount: 3 }],
  ['nobody, and no number', 'room:user_joined', {}],
  ['a microphone that is open already', 'voice:mic_toggled', { userId: 'ayse', isMuted: false }],
  ["nobody's microphone", 'voice:mic_toggled', { isMuted: true }],
  ['no number of seats', 'voice:mic_mode_changed', {}],
  ['another room', 'room:admin_added', { roomId: 'r2', user: leyla }],
  ['an admin without a name or id', 'room:admin_removed', {}],
  ['nothing new', 'room:updated', { updates: { roomName: 'Sahne' } }],
  ['fields of a wrong kind', 'room:updated', { updates: { roomName: {}, maxSeats: null }, settings: 'x' }],
  [
    'what is no list, record or number',
    'room:updated',
    { room: { admins: 'can', host: 'ayse', stats: { currentListeners: {} } } },
  ],
  ['something that changes no room', 'room:closed', {}],
])('no difference to see: %s', (_name, name, data) => {
  expect(changeRoom(room, { name, data } as RoomChange)).toBe(room)
})
