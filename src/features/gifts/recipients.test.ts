import { expect, test } from 'vitest'
import { type GiftPeople, groupsIn, keepChosen, keepPlaces, seatedIn, toggleGroup } from './recipients'

const named = (...names: string[]) => names.map((name) => ({ id: name, name }))
const room = (seated: string[], listening: string[], recipientId?: string): GiftPeople => ({
  participants: [null, ...named(...seated)],
  listenerMembers: named(...seated, ...listening),
  recipientId,
})
const full = room(['ayse', 'can'], ['ben'])
const open = (people: GiftPeople): GiftPeople => ({ ...people, visible: true })

test.each<[string, string[], GiftPeople, GiftPeople, string[]]>([
  ['whoever leaves the room is dropped', ['ben', 'can', 'ayse'], full, room(['ayse'], ['ben']), ['ben', 'ayse']],
  ['a room that loads drops nobody', ['can'], full, room([], []), ['can']],
  ['whoever got up stays while the panel is open', ['can'], open(full), open(room(['ayse'], ['can'])), ['can']],
  ['but not when it opens again', ['can', 'ayse'], room(['ayse'], ['can']), open(room(['ayse'], ['can'])), ['ayse']],
  ['also with nobody left on a seat', ['can'], full, open(room([], ['can'])), []],
  ['opened for one', ['can'], full, room(['can'], [], 'ayse'), ['ayse']],
  ['then for all: nobody', ['ayse'], room(['ayse'], [], 'ayse'), full, []],
])('chosen: %s', (_name, chosen, before, now, kept) => expect(keepChosen(chosen, before, now)).toEqual(kept))

test('whoever is invited to another seat gets and costs one gift', () => {
  expect(groupsIn(room(['ayse', 'can', 'ayse'], []), 'ben').mic).toEqual(['ayse', 'can'])
})

test('all on seats are added behind the others, and taken away alone', () => {
  const { mic, room: everybody } = groupsIn(full, 'can')
  expect([mic, everybody]).toEqual([['ayse'], ['ayse', 'ben']])
  expect(toggleGroup(['ben'], mic)).toEqual(['ben', 'ayse'])
  expect(toggleGroup(['ben', 'ayse'], mic)).toEqual(['ben'])
})

test('faces stay where they are: newcomers stand behind them, and whoever gets up stays', () => {
  const seated = (...names: string[]) => seatedIn(room(names, []).participants)
  const places = [seated('ayse', 'can'), seated('ben', 'ayse', 'can'), seated('ben', 'can'), seated('ayse', 'dila')]
  expect(places.reduce(keepPlaces, []).map(({ id }) => id)).toEqual(['ayse', 'can', 'ben', 'dila'])
})
