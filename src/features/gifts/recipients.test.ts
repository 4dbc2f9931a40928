import { expect, test } from 'vitest'
import { type GiftPeople, groupsIn, keepChosen, toggleGroup } from './recipients'

const named = (...names: string[]) => names.map((name) => ({ id: name, name }))
const room = (seated: string[], listening: string[], recipientId?: string): GiftPeople => ({
  participants: [null, ...named(...seated)],
  listenerMembers: named(...seated, ...listening),
  recipientId,
})
const full = room(['ayse', 'can'], ['ben'])

test.each<[string, string[], GiftPeople, GiftPeople, string[]]>([
  ['whoever leaves the room is dropped', ['ben', 'can', 'ayse'], full, room(['ayse'], ['ben']), ['ben', 'ayse']],
  ['a room that loads drops nobody', ['can'], full, room([], []), ['can']],
  ['opened for one', ['can'], full, room(['can'], [], 'ayse'), ['ayse']],
  ['then for all: nobody', ['ayse'], room(['ayse'], [], 'ayse'), full, []],
])('chosen: %s', (_name, chosen, before, now, kept) => expect(keepChosen(chosen, before, now)).toEqual(kept))

test('all on seats are added behind the others, and taken away alone', () => {
  const { mic, room: everybody } = groupsIn(full, 'can')
  expect([mic, everybody]).toEqual([['ayse'], ['ayse', 'ben']])
  expect(toggleGroup(['ben'], mic)).toEqual(['ben', 'ayse'])
  expect(toggleGroup(['ben', 'ayse'], mic)).toEqual(['ben'])
})
