import type { Ludo106Snapshot } from '@protocol/ludo'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { AppSocket } from '@/core/connection/socket'
import { sampleSnapshot } from '../controller/sampleTable'
import { chosenDie, createTable, type LudoTable } from './createTable'

type Sent = { event: string; data: Record<string, unknown>; answer(reply: unknown): Promise<void> }

let table: LudoTable
let close: () => void
let line: AppSocket
let sent: Sent[]

const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms)
const last = (event: string) => sent.filter((one) => one.event === event).at(-1) as Sent
const countOf = (event: string) => sent.filter((one) => one.event === event).length
const snapshot = (change: Partial<Ludo106Snapshot> = {}) => ({ ok: true, snapshot: sampleSnapshot(change) })
const die = () => chosenDie(table.view.getState(), table.controller.getState())

beforeEach(async () => {
  vi.useFakeTimers()
  sent = []
  line = {
    connected: true,
    sendBuffer: [],
    emit(event: string, data: Record<string, unknown>, ack: (reply: unknown) => void) {
      const answer = async (reply: unknown) => {
        ack(reply)
        await pass()
      }
      sent.push({ event, data, answer })
    },
  } as unknown as AppSocket
  table = createTable('g1')
  close = table.open()
  table.enter(line)
  await last('l106:enter').answer(snapshot())
})
afterEach(() => {
  close()
  vi.useRealTimers()
})

test('the newest enter counts, whatever the older ones answer', async () => {
  table.enter(line)
  const old = last('l106:enter')
  table.enter(line)
  table.controller.push('l106:status', { uid: 'can', status: 'robot' })
  await old.answer({ ok: false, error: 'NOT_IN_GAME' })
  expect(table.view.getState().isLost).toBe(false)
  await last('l106:enter').answer({ ok: false, error: 'ack_timeout' })
  // What it held back is played, and it tries again.
  expect(table.controller.getState().players[1]?.status).toBe('robot')
  await pass(2000)
  await last('l106:enter').answer({ ok: false, error: 'NOT_IN_GAME' })
  await pass(60_000)
  expect([countOf('l106:enter'), table.view.getState().isLost]).toEqual([4, true])
  table.enter(line)
  await last('l106:enter').answer(snapshot())
  expect(table.view.getState().isLost).toBe(false)
})

test('a table that refuses is asked less and less often, until there is a new reason', async () => {
  for (const pauses of [[2, 4, 8, 15, 15], [2]]) {
    table.enter(line)
    for (const seconds of pauses) {
      const asked = countOf('l106:enter')
      await last('l106:enter').answer({ ok: false, error: 'GAMES_OFF' })
      await pass(seconds * 1000 - 1)
      expect(countOf('l106:enter')).toBe(asked)
      await pass(1)
      expect(countOf('l106:enter')).toBe(asked + 1)
    }
  }
})

test('a die is rolled once, and a refusal gives it back', async () => {
  const rolled = table.roll()
  table.roll()
  expect(last('l106:roll').data).toEqual({ gameId: 'g1', diceType: 0 })
  expect(countOf('l106:roll')).toBe(1)
  await last('l106:roll').answer({ ok: false, error: 'BAD_PHASE' })
  expect(await rolled).toMatchObject({ error: 'BAD_PHASE' })
  expect(table.controller.getState().dice.rolling).toBe(false)
})

test('a table that has missed something is entered anew', async () => {
  table.roll()
  await last('l106:roll').answer({ ok: false, error: 'NOT_YOUR_TURN' })
  await last('l106:enter').answer(snapshot({ turn: { uid: 'can', phase: 'roll', options: [], timeLeftMs: 5000 } }))
  expect(table.controller.getState().turn?.uid).toBe('can')
})

test.each<[string, () => unknown]>([
  ['its own news', () => table.receive('l106:rolled', { uid: 'ayse', latest: 3, payDiceLeft: 4 })],
  [
    'a new state of the table',
    async () => {
      table.enter(line)
      const players = sampleSnapshot().players.map((player) => ({ ...player, payDiceLeft: 4 }))
      await last('l106:enter').answer(snapshot({ players }))
    },
  ],
])('%s takes the place of a lost answer: the paid die is spent, and nobody reads of a failure', async (_name, hear) => {
  table.choosePaid(3)
  const rolled = table.roll()
  expect(last('l106:roll').data.diceType).toBe(3)
  await hear()
  await pass(9000)
  expect(await rolled).toBeNull()
  expect([die(), table.view.getState().asked]).toEqual([0, null])
})

test('what somebody is asked about the game goes with their part in it', async () => {
  const playing = table.whilePlaying()
  table.receive('l106:status', { uid: 'ayse', status: 'robot' })
  await pass()
  expect(playing.aborted).toBe(false)
  table.receive('l106:rank', { uid: 'ayse', rank: 1 })
  await pass()
  expect(playing.aborted).toBe(true)
})

test('a refused paid die stays chosen; chosen again, it is put back', async () => {
  table.choosePaid(3)
  table.choosePaid(4)
  table.roll()
  await last('l106:roll').answer({ ok: false, error: 'INSUFFICIENT_BALANCE' })
  expect(die()).toBe(4)
  table.choosePaid(4)
  expect(die()).toBe(0)
})

test('a piece moves at once, or lets choose its value until the turn is over', async () => {
  const options = [
    { pieceId: 0, values: [6, 3] },
    { pieceId: 2, values: [3] },
  ]
  const turn = { uid: 'ayse', phase: 'move', timeLeftMs: 8000, options } as const
  const [first, , third] = table.controller.getState().pieces.filter(({ uid }) => uid === 'ayse')
  if (!first || !third) throw new Error('She has lost her pieces')
  const pickedKey = () => table.view.getState().picked?.key

  table.receive('l106:turn', turn as never)
  table.pressPiece(first)
  expect(pickedKey()).toBe('ayse:0')
  table.pressPiece(first)
  expect(pickedKey()).toBeUndefined()

  table.pressPiece(first)
  table.move('ayse:0', 5)
  expect(countOf('l106:move')).toBe(0)
  table.move('ayse:0', 6)
  table.pressPiece(third)
  expect([countOf('l106:move'), pickedKey()]).toEqual([1, undefined])
  await last('l106:move').answer({ ok: true })
  table.pressPiece(third)
  expect(countOf('l106:move')).toBe(1)

  table.receive('l106:turn', turn as never)
  table.pressPiece(third)
  expect(last('l106:move').data).toEqual({ gameId: 'g1', pieceId: 2, dice: 3 })
})
