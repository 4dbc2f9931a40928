import type { LudoGameEvents } from '@protocol/ludo'
import { showTime } from '@protocol/rules/ludoTimes'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Ludo106Controller } from './Ludo106Controller'
import { sampleSnapshot } from './sampleTable'

const heard = vi.hoisted((): string[] => [])
vi.mock('../sound/ludoSound', () => ({ playSound: (name: string) => heard.push(name) }))

type Moved = LudoGameEvents['l106:moved']

let game: Ludo106Controller
beforeEach(() => {
  vi.useFakeTimers()
  heard.length = 0
  game = new Ludo106Controller('g1')
  game.applySnapshot(sampleSnapshot())
})
afterEach(() => {
  vi.useRealTimers()
})

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms)
const at = (key: string) => game.getState().pieces.find((piece) => piece.key === key)
const status = () => game.getState().players.find(({ uid }) => uid === 'can')?.status

/** Until the event behind it is played. */
async function playTime<Name extends keyof LudoGameEvents>(name: Name, data: LudoGameEvents[Name]): Promise<number> {
  const startedAt = Date.now()
  game.push(name, data)
  game.push('l106:status', { uid: 'can', status: 'next' })
  while (status() !== 'next') await pass(10)
  return Date.now() - startedAt
}

const step: Moved = { uid: 'ayse', pieceId: 0, from: 5, to: 8, path: [6, 7, 8] }
const result = { items: [{ uid: 'ayse', rank: 1 }] }
const kickBacks = [{ uid: 'can', pieceId: 0, from: 8 }]

test.each<[string, Partial<Moved>, string]>([
  ['three squares', {}, 'move move move'],
  ['without its way', { path: null }, 'move'],
  ['onto another piece', { kickBacks }, 'move move move kill'],
  ['onto a missile', { prop: { type: 'missile', pos: 8, kickBacks } }, 'move move move kill'],
  ['onto a missile that hits nobody', { prop: { type: 'missile', pos: 8 } }, 'move move move'],
  ['onto a bomb', { to: 0, prop: { type: 'bomb', pos: 8 } }, 'move move move kill'],
  ['onto a door', { to: 23, path: [6, 7, 23], prop: { type: 'door', pos: 7, doorToPos: 23 } }, 'move move'],
  ['onto a die', { prop: { type: 'dice', pos: 8 } }, 'move move move'],
  ['onto ice', { prop: { type: 'ice', pos: 8, iceUid: 'can' } }, 'move move move'],
  ['home, for good', { pieceId: 2, from: 103, to: 106, path: [104, 105, 106], win: true }, 'move move move win'],
])('a move %s takes as long as the server thinks', async (_name, change, sounds) => {
  const moved = { ...step, ...change }
  expect(await playTime('l106:moved', moved)).toBe(showTime('l106:moved', moved))
  expect(at(`ayse:${moved.pieceId}`)).toMatchObject({ pos: moved.to, moving: false, hidden: false })
  expect(heard.join(' ')).toBe(sounds)
})

test.each<[string, number | null, boolean, number, string]>([
  ['somebody’s roll', null, false, 0, 'roll six'],
  ['the third 6', null, true, 0, 'roll threeSix'],
  ['the own roll, answered at once', 100, false, 100, 'roll six'],
  ['the own roll, answered late', 600, false, 550, 'roll six'],
])('%s', async (_name, answeredAfter, skip, shorter, sounds) => {
  const rolled = { uid: 'ayse', latest: 6, skip }
  if (answeredAfter !== null) {
    game.startLocalRoll()
    expect(game.getState().dice).toMatchObject({ uid: 'ayse', rolling: true })
    await pass(answeredAfter)
  }
  expect(await playTime('l106:rolled', rolled)).toBe(showTime('l106:rolled', rolled) - shorter)
  expect(heard.join(' ')).toBe(sounds)
})

test('a refusal that comes behind the number doesn’t stop the die', async () => {
  game.startLocalRoll()
  game.push('l106:rolled', { uid: 'ayse', latest: 4 })
  game.cancelLocalRoll()
  expect(game.getState().dice.rolling).toBe(true)
  await pass(2000)
  game.startLocalRoll()
  game.cancelLocalRoll()
  expect(game.getState().dice).toMatchObject({ rolling: false, value: 4 })
})

test('a table that has fallen behind skips shows until it has caught up', async () => {
  for (let to = 6; to <= 12; to++) game.push('l106:moved', { ...step, from: to - 1, to, path: [to] })
  await pass(199)
  expect(at('ayse:0')).toMatchObject({ pos: 6, moving: true })
  await pass(2)
  // Two were skipped at once, the next one walks.
  expect(at('ayse:0')).toMatchObject({ pos: 9, moving: true })
  expect(game.getState().busy).toBe(true)
  await pass(800)
  expect(at('ayse:0')).toMatchObject({ pos: 12, moving: false })
  expect(game.getState().busy).toBe(false)
})

test('a skipped roll of one’s own calls nobody to their turn', async () => {
  game.push('l106:moved', { uid: 'can', pieceId: 0, from: 8, to: 9, path: [9] })
  game.push('l106:rolled', { uid: 'ayse', latest: 3 })
  for (let i = 0; i < 4; i++) game.push('l106:ice', { uid: 'can', ice: false })
  await pass(1000)
  expect(heard).toEqual(['move'])
})

test('what is told without a show leaves the dice free', async () => {
  const seen: boolean[] = []
  game.subscribe(() => seen.push(game.getState().busy))
  game.push('l106:status', { uid: 'can', status: 'robot' })
  game.push('l106:turn', { uid: 'ayse', phase: 'roll', timeLeftMs: 8000 })
  await pass(0)
  expect(seen).toEqual([false, false])
  expect(heard).toEqual(['myTurn'])
})

test('back at the table, the server’s board stands at once and no old move is played', async () => {
  game.push('l106:moved', step)
  await pass(250)
  game.beginEnter()
  game.push('l106:moved', { ...step, from: 8, to: 9, path: [9] })
  game.push('l106:over', result)
  // The line broke again, and the newest question counts.
  game.beginEnter()
  game.endEnter(sampleSnapshot())
  expect(at('ayse:0')).toMatchObject({ pos: 5, moving: false })
  await pass(0)
  expect(game.getState()).toMatchObject({ busy: false, over: [{ uid: 'ayse' }] })
  await pass(5000)
  expect(at('ayse:0')?.pos).toBe(5)

  // Each time an ended game is entered, the server tells its result.
  game.push('l106:over', result)
  expect(heard).toEqual(['move', 'move', 'win'])
})

test('a result that waited behind a show survives the server’s board', async () => {
  game.push('l106:moved', step)
  game.push('l106:over', result)
  game.beginEnter()
  game.endEnter(sampleSnapshot())
  await pass(0)
  expect(game.getState().over).toEqual(result.items)
})

test('after an enter that failed, everything held back is played', async () => {
  game.beginEnter()
  game.push('l106:turn', { uid: 'can', phase: 'roll', timeLeftMs: 8000 })
  game.push('l106:moved', step)
  await pass(1000)
  expect(game.getState().turn?.uid).toBe('ayse')
  const deadline = Date.now() + 7000
  game.endEnter()
  await pass(1000)
  expect(game.getState().turn).toMatchObject({ uid: 'can', deadline })
  expect(at('ayse:0')?.pos).toBe(8)
})

test('a table that was closed in the middle of a show plays on when it is back', async () => {
  game.push('l106:moved', step)
  game.dispose()
  game.push('l106:status', { uid: 'can', status: 'robot' })
  await pass(5000)
  expect(status()).toBeUndefined()
  game.revive()
  game.endEnter(sampleSnapshot())
  await playTime('l106:moved', step)
  expect(at('ayse:0')?.pos).toBe(8)
  await pass(0)
  expect(game.getState().busy).toBe(false)
})

test('news of another table, and news that make no sense, stop nothing', async () => {
  const before = game.getState()
  game.push('l106:over', { gameId: 'g2', items: [] })
  game.showEmoji({ gameId: 'g2', uid: 'can', emoji: '😀' })
  game.push('l106:over', undefined as never)
  expect(game.getState()).toBe(before)
  game.push('l106:moved', { ...step, kickBacks: [null] as never })
  await playTime('l106:moved', { gameId: 'g1', ...step })
  expect(at('ayse:0')?.pos).toBe(8)
})

test('emojis replace each other; ten thrown things fly one after the other', async () => {
  game.showEmoji({ uid: 'can', emoji: '😀' })
  await pass(1000)
  game.showEmoji({ uid: 'can', emoji: '😭'.repeat(20) })
  await pass(2000)
  expect(game.getState().emojis.map(({ emoji }) => emoji)).toEqual(['😭'.repeat(8)])
  await pass(600)
  expect(game.getState().emojis).toEqual([])

  game.showPrank({ fromUid: 'ali', toUid: 'can', itemId: 'egg', count: 10 })
  await pass(1299)
  expect(game.getState().pranks.map(({ label }) => label)).toEqual([true, ...Array(9).fill(false)])
  await pass(1080)
  expect(game.getState().pranks).toHaveLength(2)
  await pass(1)
  expect(game.getState()).toMatchObject({ pranks: [], prankHits: { can: 10 } })
})
