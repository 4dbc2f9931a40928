/*
 * Compares a full room in silence with the same room under a steady stream of gifts: how late seat
 * changes show, how many frames drop, and what is left after a rest. The silent part comes first,
 * because it gives the limit for the seat changes and the baseline for the memory.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { rocketLevels } from '../../server/room/luck/rocketLevels'
import { buildWeb } from '../buildWeb'
import { report } from './figures'
import { type Measured, measure } from './measure'
import { enterFullRoom, FRAME_MS, guests, ROOM, seatTime } from './seatChanges'

const SILENT_MS = 20_000
const GIFTS_MS = 60_000
const GIFTS_PER_SECOND = 10
const REST_MS = 60_000
const MB = 1024 * 1024

/** Without films, and with all rockets flown: lacking a graphics card, browsers draw those too slowly. */
const small = ['Rose', 'Coffee', 'Balloon', 'Heart', 'Ice cream']

/** Everybody gives to everybody. Every tenth second begins with a big one for three. */
async function give({ control }: Measured, forMs: number) {
  const start = performance.now()
  for (let i = 0; (i * 1000) / GIFTS_PER_SECOND < forMs; i++) {
    // At 10 gifts a second, this is true for gift 0, 100, 200 and so on.
    const isBig = i % (10 * GIFTS_PER_SECOND) === 0
    const person = guests[i % guests.length] ?? ''
    const to = isBig ? 'elif mert deniz' : (guests[(i * 5 + 1) % guests.length] ?? '')
    const gift = small[i % small.length] ?? ''
    await control.press('Give a gift', { person, room: ROOM, gift, quantity: isBig ? 777 : 1, to })
    // Counted from the start and not from the last gift, so that slow answers do not add up. If an
    // answer takes 30 ms, 70 remain; when it is late already, the next gift follows almost at
    // once.
    await wait(start + ((i + 1) * 1000) / GIFTS_PER_SECOND - performance.now())
  }
}

/** Whatever of the show comes and goes. */
const moving = ({ page }: Measured) => page.locator('[style*="animation-fill-mode: both"]').count()

/**
 * In percent of all frames: 570 drawn and 30 dropped give 5.
 */
const droppedShare = ({ drawn, dropped }: { drawn: number; dropped: number }) => (100 * dropped) / (drawn + dropped)

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, frames, heap, page } = measured
  await control.press('Launch a rocket', { person: 'can', room: ROOM, level: rocketLevels.length })
  await enterFullRoom(measured)
  const [silent, silentFrames] = await Promise.all([seatTime(measured, SILENT_MS), frames(SILENT_MS)])
  const before = await heap()

  // All three last a minute and run together, so both measurements see the gifts.
  const [busy, busyFrames] = await Promise.all([
    seatTime(measured, GIFTS_MS),
    frames(GIFTS_MS),
    give(measured, GIFTS_MS),
  ])

  await page.waitForTimeout(REST_MS)
  report([
    {
      'Seat change to screen in a silent room, 95 of 100, in ms': [silent],
      'Seat change to screen among gifts, 95 of 100, in ms': [busy, silent + 2 * FRAME_MS],
      'Frames dropped in a silent room, in %': [droppedShare(silentFrames)],
      'Frames dropped among gifts, in %': [droppedShare(busyFrames), 10],
      'Pieces left over a minute later': [await moving(measured), 0],
      'Memory a minute later, in MB more': [((await heap()) - before) / MB, 5],
    },
  ])
})
