import { expect, test } from 'vitest'
import {
  changeGame,
  type GameChange,
  isOutdated,
  type MatchData,
  noGames,
  type OpenRoomGame,
  type RoomGames,
} from './gameChanges'

const race: OpenRoomGame = { gameId: 'race', url: '/race?yvRoom=1', title: 'Race', kind: 'fun' }
const ludo: OpenRoomGame = { gameId: 'ludo', url: 'native:ludo106?yvRoom=1', title: 'Ludo', kind: 'casino' }
const slots = { url: '/slots', title: 'Slots' }

const match = (gameId: string, audience = false) => ({ gameId, audience }) as MatchData
const launched = (gameId: string, { audience = false, isOwnChoice = false } = {}): GameChange => ({
  type: 'launched',
  url: '/newludo',
  match: match(gameId, audience),
  isOwnChoice,
})
const opened = (game: OpenRoomGame | null): GameChange => ({ type: 'opened', game })
const synced = (game: OpenRoomGame | null): GameChange => ({ type: 'synced', game })
const table = (table: RoomGames['table'], gameId?: string, tableId?: string): GameChange => ({
  type: 'table',
  table,
  gameId,
  tableId,
})
const away: GameChange = { type: 'minimized', isMinimized: true }
const off = (casino: boolean, fun: boolean): GameChange => ({ type: 'switchedOff', off: { casino, fun } })

const after = (changes: GameChange[]) => changes.reduce(changeGame, noGames)

/** What somebody has before them: "(Race)" is put away. */
function seen(changes: GameChange[]): string {
  const { shown, isMinimized } = after(changes)
  const name = shown?.match ? `match ${shown.match.gameId}${shown.match.audience ? ' from outside' : ''}` : shown?.title
  return isMinimized ? `(${name})` : (name ?? 'nothing')
}

test.each<[string, GameChange[], string]>([
  ['a game for all shows', [opened(race)], 'Race'],
  ['it leaves what somebody plays', [{ type: 'open', game: slots }, opened(race)], 'Slots'],
  [
    'and comes when that is closed',
    [{ type: 'open', game: slots }, opened(race), { type: 'closedForMe' }, { type: 'back' }],
    'Race',
  ],
  ['it leaves a match', [launched('m1'), opened(race)], 'match m1'],
  ['it replaces a match of others', [launched('m1', { audience: true }), opened(race)], 'Race'],
  ['closed for oneself, it stays closed', [opened(race), { type: 'closedForMe' }, synced(race)], 'nothing'],
  ['until it is opened anew', [opened(race), { type: 'closedForMe' }, opened(race)], 'Race'],
  ['put away, it stays away', [opened(race), away, synced(race)], '(Race)'],
  ['and comes back', [opened(race), away, { type: 'back' }], 'Race'],
  ['closed for all', [opened(race), { type: 'closedForAll' }], 'nothing'],
  ['closed for all, own games stay', [{ type: 'open', game: slots }, opened(race), { type: 'closedForAll' }], 'Slots'],
  ['the next one waits for the end of a match', [opened(ludo), opened(race)], 'Ludo'],
  ['which the close of that one leaves too', [opened(ludo), opened(race), { type: 'closedForAll' }], 'Ludo'],
  ['without a match it comes', [opened(ludo), opened(race), { type: 'freed' }], 'Race'],
  ['one that closed unnoticed', [opened(ludo), synced(null), { type: 'freed' }], 'nothing'],
  ['casino off', [opened(ludo), off(true, false)], 'nothing'],
  ['casino off, a fun game stays', [opened(race), off(true, false)], 'Race'],
  ['without a kind it counts as casino', [launched('m1'), off(true, false)], 'nothing'],
  ['who sits at the table is taken along', [{ type: 'open', game: slots }, launched('m1')], 'match m1'],
  ['others are not', [{ type: 'open', game: slots }, launched('m1', { audience: true })], 'Slots'],
  [
    'unless they want to',
    [opened(race), launched('m1', { audience: true, isOwnChoice: true })],
    'match m1 from outside',
  ],
  ['a match that was left', [launched('m1'), { type: 'closedForMe' }, launched('m1', { audience: true })], 'nothing'],
  ['a match put away comes to the front', [launched('m1'), away, launched('m1', { isOwnChoice: true })], 'match m1'],
  ['a match ends', [launched('m1'), table('open')], 'nothing'],
  ['behind its result it stays', [launched('m1'), { type: 'result', result: {} }, table('none')], 'match m1'],
  ['until that is read', [launched('m1'), { type: 'result', result: {} }, { type: 'resultRead' }], 'nothing'],
  ['another match has begun', [launched('m1'), table('live', 'm2')], 'nothing'],
  ['news of the same match', [launched('m1'), table('live')], 'match m1'],
])('%s', (_name, changes, shown) => expect(seen(changes)).toBe(shown))

test('a launch of the match on show keeps its page', () => {
  const before = after([launched('m1')])
  expect(changeGame(before, launched('m1', { isOwnChoice: true })).shown).toBe(before.shown)
})

test.each<[string, GameChange[], string | null]>([
  ['a new table is offered', [table('open', undefined, 't1')], 't1'],
  ['once', [table('open', undefined, 't1'), { type: 'offerTaken' }, table('open', undefined, 't1')], null],
  [
    'the next one again',
    [table('open', undefined, 't1'), { type: 'offerTaken' }, table('open', undefined, 't2')],
    't2',
  ],
  ['not to whoever plays', [opened(race), table('open', undefined, 't1')], null],
  ['not after its start', [table('open', undefined, 't1'), table('live')], null],
])('%s', (_name, changes, offer) => expect(after(changes).offer).toBe(offer))

test('a room game is outdated when the room goes on', () => {
  expect(isOutdated(after([opened(race)]))).toBe(false)
  expect(isOutdated(after([opened(race), opened(ludo)]))).toBe(true)
  expect(isOutdated(after([{ type: 'open', game: slots }, opened(race)]))).toBe(false)
})

test('whoever has left a match reads no result of it', () => {
  expect(after([launched('m1'), { type: 'closedForMe' }, { type: 'result', result: {} }]).result).toBeNull()
})
