import type { SeatRecord } from '@protocol/room'
import { expect, test } from 'vitest'
import type { SeatParticipant, SeatSlot } from '../roomTypes'
import {
  fromServer,
  keepSlots,
  lock,
  mute,
  occupy,
  patch,
  pend,
  resize,
  seatOf,
  unpend,
  vacate,
  vacateUser,
} from './seats'

type Seats = readonly SeatSlot[]

const person = (id: string, more: Partial<SeatParticipant> = {}): SeatParticipant => ({
  id,
  name: id,
  avatar: '',
  isMuted: false,
  seatMuted: false,
  role: 'speaker',
  equippedFrameUrl: null,
  equippedMicWaveUrl: null,
  isInvisible: false,
  vipLevel: 0,
  equippedNickEffect: null,
  ...more,
})

const ayse = person('ayse')
const can = person('can')
const keptForCan = person('can', { isPending: true, isLocked: false })
const locked = { isLocked: true, seatMuted: false }
const muted = { isLocked: false, seatMuted: true }

test.each<[string, Seats, (seats: Seats) => Seats, Seats]>([
  ['sits down', [null, null], (s) => occupy(s, 2, ayse), [null, ayse]],
  [
    'moves: the old seat keeps its lock',
    [{ ...ayse, isLocked: true }, null],
    (s) => occupy(s, 2, ayse),
    [locked, ayse],
  ],
  ['takes a locked seat, which stays locked', [locked], (s) => occupy(s, 1, ayse), [{ ...ayse, isLocked: true }]],
  ['takes the seat kept for them elsewhere', [keptForCan, null], (s) => occupy(s, 2, can), [null, can]],
  ['leaves a muted seat', [{ ...ayse, seatMuted: true }], (s) => vacate(s, 1), [muted]],
  ['leaves the room', [ayse, can], (s) => vacateUser(s, 'can'), [ayse, null]],
  ['keeps a muted seat for somebody', [muted], (s) => pend(s, 1, can), [{ ...keptForCan, seatMuted: true }]],
  ['keeps another one instead', [keptForCan, null], (s) => pend(s, 2, can), [null, keptForCan]],
  ['no longer keeps a locked seat', [{ ...keptForCan, isLocked: true }], (s) => unpend(s, 1), [locked]],
  ['mutes a locked empty seat', [locked], (s) => mute(s, 1, true), [{ isLocked: true, seatMuted: true }]],
  ['unmutes a locked empty seat', [{ isLocked: true, seatMuted: true }], (s) => mute(s, 1, false), [locked]],
  ['locks a seat with its guest', [ayse], (s) => lock(s, 1, true), [{ ...ayse, isLocked: true }]],
  ['unlocks an empty muted seat: both go', [{ isLocked: true, seatMuted: true }], (s) => lock(s, 1, false), [null]],
  ['takes seats away', [null, ayse, can], (s) => resize(s, 2), [null, ayse]],
  ['adds seats', [ayse], (s) => resize(s, 3), [ayse, null, null]],
  ['changes a frame', [ayse, can], (s) => patch(s, 'can', { vipLevel: 2 }), [ayse, { ...can, vipLevel: 2 }]],
])('%s', (_name, before, change, after) => expect(change(before)).toEqual(after))

test.each<[string, (seats: Seats) => Seats]>([
  ['seat 0', (s) => occupy(s, 0, can)],
  ['seat 99', (s) => occupy(s, 99, ayse)],
  ['no seat number', (s) => vacate(s, undefined as unknown as number)],
  ['nobody', (s) => patch(s, undefined as unknown as string, { isMuted: true })],
  ['sits there already', (s) => occupy(s, 1, { ...ayse })],
  ['has left already', (s) => vacateUser(s, 'can')],
  ['an empty seat left again', (s) => vacate(s, 2)],
  ['a seat kept where somebody sits', (s) => pend(s, 1, can)],
  ['a seat that is not kept', (s) => unpend(s, 1)],
  ['muted already', (s) => mute(s, 3, true)],
  ['a microphone that is off already', (s) => patch(s, 'ayse', { isMuted: false })],
  ['as many seats', (s) => resize(s, 3)],
])('nobody sees a difference: %s', (_name, change) => {
  const seats = [ayse, null, muted]
  expect(change(seats)).toBe(seats)
})

test('an answer becomes seats, whatever numbers it names', () => {
  const records = [
    { seatNumber: 0, user: 'ayse' },
    { seatNumber: 1, user: 'ayse', isLocked: true },
    { seatNumber: 2, isLocked: true },
    { seatNumber: 6, user: 'can' },
  ]
  const kept = [
    { seatNumber: 1, user: 'can' },
    { seatNumber: 2, user: 'can' },
    { seatNumber: 99, user: 'can' },
  ]
  const seats = fromServer(records, kept, 3, ({ user, isLocked }) => person(String(user), { isLocked }))
  expect(seats).toEqual([{ ...ayse, isLocked: true }, { ...keptForCan, isLocked: true }, null])
  expect([seatOf(seats, 'ayse'), seatOf(seats, 'can')]).toEqual([1, null])
})

test.each<[string, unknown, number | null, (string | null)[]]>([
  ['no list at all', null, 2, [null, null]],
  ['nothing between its records', [null, { seatNumber: '2', user: 'can' }], 3, [null, 'can', null]],
  ['nobody says how many there are', [{ seatNumber: 9, user: 'can' }], null, [...Array(8).fill(null), 'can']],
])('a careless answer costs no more than what it lacks: %s', (_name, records, maxSeats, ids) => {
  const seats = fromServer(records as SeatRecord[], null, maxSeats, ({ user }) => person(String(user)))
  expect(seats.map((slot) => slot?.id ?? null)).toEqual(ids)
})

test('a new answer redraws only the seats that changed', () => {
  const before = [ayse, can, null]
  const after = keepSlots(before, [{ ...ayse }, { ...can, isMuted: true }, null])
  expect(after[0]).toBe(ayse)
  expect(after[1]).toMatchObject({ id: 'can', isMuted: true })
  expect(keepSlots(before, [{ ...ayse }, { ...can }, null])).toBe(before)
})
