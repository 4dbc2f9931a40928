/*
 * Runs battle events through `changeRoom` and loaded records through `takeOver`, then compares the
 * preparation, the points and the teams of the seats. The bare import of `./battleChanges`
 * matters: its side effect registers the handlers under test. The store is only read, for its
 * default fields; the cases work on plain state values, so none can disturb another.
 */
import type { BattleRecord } from '@protocol/battles'
import { expect, test, vi } from 'vitest'
import { takeOver } from '@/features/visit/loadRoom'
import { changeRoom, type RoomChange } from '@/features/visit/roomChanges'
import { type RoomState, useRoom } from '@/features/visit/useRoom'
import { seatTeamOf } from './battleState'
import './battleChanges'

// Takes the place of the app's navigation, which has no container in a test: whoever asks is told
// that it isn't ready.
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

const room: RoomState = {
  ...useRoom.getState(),
  phase: 'joined',
  room: { _id: 'r1', roomName: 'Sahne', maxSeats: 9 },
  seats: Array.from({ length: 9 }, () => null),
}
/**
 * A blue host makes seat 1 blue, so the derived team of the first seat can be told from the `-` of
 * a battle whose host has no team.
 */
const plan = { duration: 900, hostTeam: 'blue' } as const
const record: BattleRecord = {
  ...plan,
  roomId: 'r1',
  isActive: true,
  endsAt: '2026-12-24T10:15:00.000Z',
  redPK: 30,
  bluePK: 10,
  redWeaponLevel: 1,
  blueWeaponLevel: 0,
}

/**
 * Folds the events over the state in order, so each one sees what the one before it left. The cast
 * lets the cases pass data that the types forbid.
 */
const happen = (before: RoomState, events: [name: RoomChange['name'], data: unknown][]): RoomState =>
  events.reduce((state, [name, data]) => changeRoom(state, { name, data } as RoomChange), before)

const running = happen(room, [['battle:start', record]])
const preparing = happen(room, [['battle:prepare', plan]])

/**
 * Null while no battle runs, so one value tells both whether there is a battle and how it stands.
 * `blueWeaponLevel` isn't compared.
 */
const points = ({ activeBattle: now }: RoomState) => now && [now.redPK, now.bluePK, now.redWeaponLevel]
/**
 * One letter for each seat, `-` for no team. Seat numbers start at 1, hence `i + 1`. Nine seats
 * with a blue host give `brrbbrrbb` when the server names no other teams.
 */
const teams = (state: RoomState) => state.seats.map((_, i) => seatTeamOf(state, i + 1)?.[0] ?? '-').join('')

// An update with some points sets the missing ones to 0, so the weapon level falls from 1 to 0 in
// "new points"; one without any point field changes nothing. In "other teams than usual", seat 2
// turns blue and seat 9 red. Seat 3 has no team and seat '4' is a string, so both keep their
// derived team, and seat 99 is beyond the nine that are read: `brrbbrrbb` becomes `bbrbbrrbr`.
test.each<[string, RoomState, [RoomChange['name'], unknown][], prepared: unknown, battle: unknown, teams: string]>([
  ['a preparation', room, [['battle:prepare', plan]], plan, null, '---------'],
  ['one without details', room, [['battle:prepare', {}]], { duration: 300, hostTeam: 'none' }, null, '---------'],
  ['its end', preparing, [['battle:prepare_cancel', {}]], null, null, '---------'],
  ['the start', preparing, [['battle:start', record]], null, [30, 10, 1], 'brrbbrrbb'],
  ['new points', running, [['battle:pk_update', { redPK: 50, bluePK: 12 }]], null, [50, 12, 0], 'brrbbrrbb'],
  ['points before the start', room, [['battle:pk_update', { redPK: 50 }]], null, null, '---------'],
  ['an update without points', running, [['battle:pk_update', {}]], null, [30, 10, 1], 'brrbbrrbb'],
  ['the end', running, [['battle:ended', { winner: 'red' }]], null, null, '---------'],
  [
    'other teams than usual, and seats that are none',
    room,
    [
      [
        'battle:start',
        {
          ...record,
          seats: [
            { seatNumber: 2, team: 'blue' },
            { seatNumber: 3, team: null },
            { seatNumber: '4', team: 'red' },
            null,
          ],
        },
      ],
      ['battle:seat_team_changed', { seatNumber: 9, team: 'red' }],
      ['battle:seat_team_changed', { seatNumber: 99, team: 'red' }],
      ['battle:seat_team_changed', {}],
    ],
    null,
    [30, 10, 1],
    'bbrbbrrbr',
  ],
  [
    'a start that says nothing usable',
    room,
    [['battle:start', { endsAt: 'soon', seats: 'all', redPK: null, hostTeam: 'green' }]],
    null,
    [0, 0, 0],
    '-rrbbrrbb',
  ],
  // Answers to whoever comes, or comes back.
  [
    'a battle that began meanwhile',
    preparing,
    [['voice:room_state', { battle: record }]],
    null,
    [30, 10, 1],
    'brrbbrrbb',
  ],
  ['one that ended meanwhile', running, [['voice:room_state', { battle: null }]], null, null, '---------'],
  ['a state that says nothing of it', running, [['voice:room_state', {}]], null, [30, 10, 1], 'brrbbrrbb'],
  ['a preparation that may be over', preparing, [['voice:room_state', { battle: null }]], null, null, '---------'],
  [
    'one that its host can end',
    { ...preparing, isHost: true },
    [['voice:room_state', { battle: null }]],
    plan,
    null,
    '---------',
  ],
  ["another room's", running, [['battle:ended', { roomId: 'r2' }]], null, [30, 10, 1], 'brrbbrrbb'],
])('battles: %s', (_name, before, events, prepared, battle, expectedTeams) => {
  const after = happen(before, events)
  expect(after.battlePrep).toEqual(prepared)
  expect(points(after)).toEqual(battle)
  expect(teams(after)).toBe(expectedTeams)
})

test('the next battle begins without the winners of the last one', () => {
  const battleResult = { winner: 'red', redPK: 30, bluePK: 10, mvpSender: null, mvpReceiver: null } as const
  // The old result is in the state before the event, so null shows that `battle:start` itself
  // clears it.
  expect(happen({ ...room, battleResult }, [['battle:start', record]]).battleResult).toBeNull()
})

test('a load brings a battle, unless it has ended since', () => {
  const load = (before: RoomState, teamBattle: BattleRecord | null, events: RoomChange[] = []) =>
    points(takeOver(before, { room: { _id: 'r1', roomName: 'Sahne', teamBattle } }, room.me, events))
  expect(load(room, record)).toEqual([30, 10, 1])
  // The record calls the battle active, but the event handed over with it has the last word.
  expect(load(room, record, [{ name: 'battle:ended', data: {} }])).toBeNull()
  // Only events end one: it may have begun after the answer was written.
  expect(load(running, null)).toEqual([30, 10, 1])
  // An inactive record counts like a missing one: `takeBattle` returns no change, and the running
  // battle stays.
  expect(load(running, { ...record, isActive: false })).toEqual([30, 10, 1])
})
