import { expect, test } from 'vitest'
import { type BarrageCard, emptyLane, endEntering, endFlight, startFlights } from './barrage'

const cards = (ids: string): BarrageCard[] =>
  [...ids].map((id) => ({ id, kind: 'text', name: '', avatar: '', text: '' }))
const shown = ({ flights }: typeof emptyLane) => flights.map(({ card, row }) => `${card.id}${row}`).join(' ')

test('of fifty shares the best fly first, and most never do; none overtakes words', () => {
  const shares = Array.from(
    { length: 50 },
    (_, i): BarrageCard => ({
      ...{ id: `${i}`, kind: 'pouch', name: '', avatar: '', tier: 'normal' },
      amount: (i * 7) % 50,
    }),
  )
  let lane = startFlights(emptyLane, [...cards('a'), ...shares])
  const flown = lane.flights.map(({ card, isFast }) => [card.kind === 'pouch' ? card.amount : card.id, isFast])
  expect(flown).toEqual([
    ['a', false],
    [49, true],
  ])
  lane = startFlights(endEntering(lane, 'a'), shares)
  expect(lane.flights.at(-1)).toMatchObject({ card: { amount: 48 }, row: 0, isFast: false })
  for (let round = 0; round < 50; round++) {
    const [first] = lane.flights
    if (first) lane = startFlights(endFlight(lane, first.card.id), shares)
  }
  expect(lane.started).toHaveLength(50)
  expect(lane.flights).toEqual([])
})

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
