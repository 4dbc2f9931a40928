/*
 * Measures a full room in which entrances and reactions play again and again, at full speed and on
 * a slowed processor, and then counts which seats were drawn anew. Couples, vehicle and watcher
 * script are prepared before `enterFullRoom`, which loads the page anew. `perform` drives the show
 * in all three passes.
 */
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { buildWeb } from '../buildWeb'
import { lateShare, report } from './figures'
import { type Measured, measure } from './measure'
import { enterFullRoom, guests, ROOM } from './seatChanges'

const SHOW_MS = 30_000
const BUBBLES = 24
/** As soon as the last ribbon has left. */
const ROUND_MS = 3500

/** Those who sit side by side, and one who comes in again and again. */
const couples = [
  ['can', 'elif'],
  ['mert', 'deniz'],
  ['burak', 'selin'],
  ['nehir', 'zeynep'],
] as const

/** Again and again, everything at once. */
async function perform({ control }: Measured) {
  const start = performance.now()
  // Eight rounds fit: the eighth ends at 28,000 ms, and a ninth would end at 31,500. The show thus
  // ends shortly before the 30 seconds of recorded frames do.
  for (let round = 1; round * ROUND_MS <= SHOW_MS; round++) {
    for (const way of ['leave', 'enter']) await control.press('In a room', { room: ROOM, person: 'nehir', way })
    // Twenty-four reactions among six guests, four for each.
    for (let i = 0; i < BUBBLES; i++) {
      await control.press('React', { room: ROOM, person: guests[i % guests.length] ?? '' })
    }
    // Waits for a moment counted from the start, so that the time the presses take does not add
    // up: round 3 ends at 10,500 ms. If a round runs late, the wait is negative and ends nearly at
    // once.
    await wait(start + round * ROUND_MS - performance.now())
  }
}

async function lateFrames(measured: Measured): Promise<number> {
  const [frames] = await Promise.all([
    measured.page.evaluate((ms) => window.roomWatch.frames(ms), SHOW_MS),
    perform(measured),
  ])
  return lateShare(frames)
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, inspect, page } = measured
  for (const [person, other] of couples) await control.press('Level of a couple', { person, with: other })
  // No film: without a graphics card, browsers draw them too slowly.
  await control.press('Vehicle', { person: 'nehir', vehicle: 'White horse' })
  await page.addInitScript({ path: join(import.meta.dirname, 'watchRoom.js') })
  await enterFullRoom(measured)

  const late = await lateFrames(measured)
  await inspect.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const lateWhenSlow = await lateFrames(measured)
  await inspect.send('Emulation.setCPUThrottlingRate', { rate: 1 })

  await page.evaluate(() => window.roomWatch.count(true, {}))
  await perform(measured)
  const { seats, idleSeats } = await page.evaluate(() => window.roomWatch.count(false))
  // Without this, a counter that no longer works would pass for a room without needless redraws.
  if (seats === 0) throw new Error('No seat was drawn again: nobody reacts, or React no longer tells.')
  report([
    {
      'Late frames while everything plays, in %': [late, 5],
      'Late frames on a quarter of the processor, in %': [lateWhenSlow, 10],
      'Redraws of seats without news': [idleSeats, 0],
    },
  ])
})
