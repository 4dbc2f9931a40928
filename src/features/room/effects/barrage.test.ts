import { expect, test } from 'vitest'
import { type BarrageCard, emptyLane, endEntering, endFlight, startFlights } from './barrage'

const cards = (ids: string): BarrageCard[] =>
  [...ids].map((id) => ({ id, kind: 'text', name: '', avatar: '', text: '' }))
const shown = ({ flights }: typeof emptyLane) => flights.map(({ card, row }) => `${card.id}${row}`).join(' ')

test('each card flies once, into the row that has room for it, also when the list moves on', () => {
  let lane = startFlights(emptyLane, cards('abc'))
  expect(shown(lane)).toBe('a0 b1')
  expect(startFlights(lane, cards('abcd'))).toBe(lane)

  lane = startFlights(endEntering(lane, 'b'), cards('abcd'))
  expect(shown(lane)).toBe('a0 b1 c1')
  // The oldest have left the list: what is in the air flies on, what waited is gone.
  lane = startFlights(endEntering(lane, 'a'), cards('efg'))
  expect(shown(lane)).toBe('a0 b1 c1 e0')

  for (const id of 'abce') lane = endFlight(lane, id)
  lane = startFlights(lane, cards('efg'))
  expect(shown(lane)).toBe('f0 g1')
})
