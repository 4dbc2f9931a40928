import type { LuckyPouch, PouchGrabResult } from '@protocol/pouches'
import { expect, test } from 'vitest'
import { changePouches, moveCard, openCard, resyncPouches, settleGrab } from './pouchChanges'
import type { PouchRoom } from './pouchState'

const pouch = (id: string): LuckyPouch => ({ id, status: 'gathering', activeAt: 'soon' })

type Step = (room: PouchRoom) => PouchRoom
const news =
  (name: string, data: unknown): Step =>
  (room) =>
    changePouches(room, { name, data })
const comes = (id: string) => news('pouch:new', pouch(id))
const ends = (id: string) => news('pouch:ended', { id })
const press =
  (id: string): Step =>
  (room) =>
    moveCard(room, id, { step: 'opening' })
const answer =
  (id: string, result: PouchGrabResult | null): Step =>
  (room) =>
    settleGrab(room, id, result)
const listed =
  (list: unknown, ...events: { name: string; data: unknown }[]): Step =>
  (room) =>
    resyncPouches(room, list, events)
const close: Step = (room) => ({ ...room, pouchCard: null })

const won = { ok: true, amount: 25 }

test.each<[string, Step[], pouches: string, card: string]>([
  ['a pouch told twice is one', [comes('a'), comes('a'), comes('b')], 'a b', ''],
  ['one without an id is none', [news('pouch:new', {}), listed([null, {}, 'a'])], '', ''],
  ['news of an unknown one change nothing', [comes('a'), news('pouch:active', { id: 'x' }), ends('x')], 'a', ''],
  ['the oldest opens', [comes('a'), comes('b'), openCard], 'a b', 'a ready'],
  ['a card that waits goes with its pouch', [comes('a'), openCard, ends('a')], '', ''],
  [
    'whoever takes the last share sees it',
    [comes('a'), openCard, press('a'), ends('a'), answer('a', won)],
    '',
    'a won',
  ],
  ['… also when the room was loaded meanwhile', [comes('a'), openCard, press('a'), listed([])], '', 'a opening'],
  [
    'the answer belongs to the pouch that was pressed',
    [comes('a'), comes('b'), openCard, press('a'), close, news('pouch:ended', { id: 'a' }), openCard, answer('a', won)],
    'b',
    'b ready',
  ],
  ['a won one never returns', [comes('a'), openCard, answer('a', won), comes('a'), listed([pouch('a')])], '', 'a won'],
  [
    'nor does one that another account collects',
    [comes('a'), openCard, answer('a', { ok: false, reason: 'stamped' }), listed([pouch('a'), pouch('b')])],
    'b',
    'a stamped',
  ],
  [
    'after "too late" the server decides',
    [comes('a'), openCard, answer('a', null), listed([pouch('a')])],
    'a',
    'a late',
  ],
  ['an answer without a list changes nothing', [comes('a'), listed(undefined)], 'a', ''],
  [
    'what came while the list was on its way holds',
    [
      comes('old'),
      listed(
        [pouch('a'), pouch('gone')],
        { name: 'pouch:new', data: pouch('b') },
        { name: 'pouch:ended', data: { id: 'gone' } },
        { name: 'voice:mic_toggled', data: {} },
      ),
    ],
    'a b',
    '',
  ],
])('%s', (_name, steps, pouches, card) => {
  const start: PouchRoom = { pouches: [], collectedPouches: [], pouchCard: null }
  const room = steps.reduce((now, step) => step(now), start)
  expect(room.pouches.map(({ id }) => id).join(' ')).toBe(pouches)
  expect(room.pouchCard ? `${room.pouchCard.pouch.id} ${room.pouchCard.step}` : '').toBe(card)
})

test('a card that waits hears that its pouch may be opened', () => {
  const room = [comes('a'), openCard, news('pouch:active', { id: 'a' })].reduce((now, step) => step(now), {
    pouches: [],
    collectedPouches: [],
    pouchCard: null,
  } as PouchRoom)
  expect(room.pouchCard?.pouch.status).toBe('active')
})
