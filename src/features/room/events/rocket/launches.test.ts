/*
 * Tests the launch queue and the reckoning of claims as plain functions, without a store, a clock
 * or a server. Each step takes a room and gives back a room, so the tests thread one value through
 * several calls. Where nothing may change they ask with toBe for the very same object, which is
 * stricter than equal content.
 */
import type { RocketClaim, RocketLaunchNews } from '@protocol/rocket'
import { expect, test } from 'vitest'
import {
  closeLaunch,
  gatherLaunches,
  launchesOf,
  moveLaunch,
  outcomeOf,
  queueLaunch,
  sampleClaim,
  sumOf,
} from './launches'
import type { LaunchRoom } from './rocketState'

const nothing: LaunchRoom = { launches: [] }
/**
 * The cast lets the tests leave out fields or send wrong ones, as damaged news might.
 */
const news = (fields: object) => ({ roomId: 'r', level: 1, ...fields }) as RocketLaunchNews

// Rows name only the fields that matter to them, because the check is toMatchObject. In the
// damaged one '../3' is not a number and becomes level 1, and a top that is no list becomes an
// empty one.
test.each<[string, news: object, launch: object]>([
  [
    'whole',
    {
      launchId: 'a',
      level: 3,
      hostName: 'Ayse',
      mvp: { userId: 'can' },
      top: [{ userId: 'can' }],
      rewardsEnabled: true,
    },
    { launchId: 'a', level: 3, hostName: 'Ayse', mvp: 'can', top: ['can'], rewardsEnabled: true },
  ],
  ['almost empty', {}, { launchId: null, level: 1, hostName: null, mvp: null, top: [], rewardsEnabled: false }],
  ['damaged', { level: '../3', top: 'can', mvp: 7, hostName: {} }, { level: 1, top: [], mvp: null, hostName: null }],
])('a launch that comes %s', (_name, fields, launch) => {
  expect(queueLaunch(nothing, news(fields), 1).launches).toMatchObject([{ launch, step: 'waiting' }])
})

test('launches that wait share the highest film and one card; one that comes later has its own', () => {
  let room = nothing
  // The keys are the places 0, 1 and 2, so level 3 has key 1. That is the key which the move below
  // must name after gathering.
  for (const [key, level] of [1, 3, 2].entries()) room = queueLaunch(room, news({ launchId: `${level}`, level }), key)
  room = moveLaunch(gatherLaunches(room), 1, 'waiting', { step: 'claim', isBusy: false })
  const levels = () => room.launches.map((shown) => launchesOf(shown).map(({ level }) => level))
  expect(levels()).toEqual([[3, 2, 1]])
  // Launch 2 is no longer an entry of its own but one of the others behind level 3, and must still
  // be found.
  expect(queueLaunch(room, news({ launchId: '2' }), 7), 'known already').toBe(room)
  // Level 4 is the highest, yet it stays behind: the first entry is at its claim, so gathering
  // leaves the room alone.
  room = gatherLaunches(queueLaunch(room, news({ launchId: '4', level: 4 }), 8))
  expect(levels()).toEqual([[3, 2, 1], [4]])

  const won = outcomeOf({ status: 'success', rewards: [coins] }, 0)
  // The failed outcome adds nothing, and the two won ones bring a cell each.
  expect(sumOf([won, { step: 'fail' }, won])).toMatchObject({ step: 'success', cells: [{}, {}] })
  expect(sumOf([{ step: 'fail' }])).toEqual({ step: 'fail' })
})

test('launches show one after the other, and nothing late moves them', () => {
  let room = queueLaunch(nothing, news({ launchId: 'a' }), 1)
  room = queueLaunch(room, news({ launchId: 'b' }), 2)
  expect(queueLaunch(room, news({ launchId: 'b' }), 3)).toBe(room)

  room = moveLaunch(room, 1, 'waiting', { step: 'film', film: '' })
  room = moveLaunch(room, 1, 'film', { step: 'claim', isBusy: false })
  const lateFilm = { step: 'film', film: 'late.mp4' } as const
  // Right key, but the launch has moved on from 'film' to 'claim'.
  expect(moveLaunch(room, 1, 'film', lateFilm)).toBe(room)
  // Right step, but launch 2 is not the one on show.
  expect(moveLaunch(room, 2, 'waiting', lateFilm)).toBe(room)

  // Closing the same launch twice must not take the next one with it.
  room = closeLaunch(closeLaunch(room, 1), 1)
  expect(room.launches).toMatchObject([{ launch: { launchId: 'b' }, step: 'waiting' }])
})

/**
 * The test further up can use this, as its body runs only after the whole module has been
 * evaluated. The table below reads it at once, so it has to stay above that.
 */
const coins = { kind: 'coins', coins: 5000 }
const launch = {
  key: 1,
  launchId: 'a',
  level: 1,
  hostName: null,
  top: ['ayse', 'can'],
  mvp: 'ayse',
  rewardsEnabled: false,
}

// The chance counts only for samples of people who are not among the first: 0.49 brings nothing,
// 0.5 brings 500 coins. An item without a picture shows a frame, and one without days has the
// amount 0.
test.each<[string, RocketClaim, chance: number, cells: string[] | 'fail']>([
  [
    'coins and items',
    { status: 'success', rewards: [coins, { kind: 'item', days: 7, imageUrl: 'x.webp' }, { kind: 'item' }] },
    0,
    ['coin 5000', 'image 7', 'frame 0'],
  ],
  ['a success without rewards', { status: 'success', rewards: null }, 0, 'fail'],
  ['nothing left', { status: 'empty', rewards: [coins] }, 0, 'fail'],
  ['a sample for one of the first', { demo: true, rank: 2 }, 0, ['coin 5000', 'frame 7', 'car 7']],
  ['a lucky sample', { demo: true, rank: 0 }, 0.5, ['coin 500']],
  ['an unlucky sample', { demo: true }, 0.49, 'fail'],
  ['a sample without an answer', sampleClaim(launch, 'can'), 0, ['coin 5000', 'frame 7', 'car 7']],
  ['… for somebody who gave nothing', sampleClaim(launch, 'eda'), 0, 'fail'],
])('claimed: %s', (_name, claim, chance, cells) => {
  const outcome = outcomeOf(claim, chance)
  // False for a failure, in which case the step itself, 'fail', is compared.
  const shown = outcome.step === 'success' && outcome.cells.map(({ icon, amount }) => `${icon} ${amount}`)
  expect(shown || outcome.step).toEqual(cells)
})
