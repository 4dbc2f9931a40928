/*
 * Measures a full room during a round of points and during battles, in three separate runs on one
 * build. A run first checks that seats without new points stay untouched, then that battle cards
 * do, with late frames at full and at quarter speed, and last how memory grows over twenty
 * battles. Changes of points come from a stream that amongPoints() starts and stops around a
 * measurement. The scoreboard has to be closed before a battle, and the battle ended before the
 * memory step prepares its own.
 */
import { join } from 'node:path'
import { buildWeb } from '../buildWeb'
import { type Figures, lateShare, report } from './figures'
import { type Measured, measure } from './measure'
import { enterFullRoom, ROOM } from './seatChanges'

const RUNS = 3
const WINDOW_MS = 10_000
const PER_SECOND = 10
const FIGHTERS = 9
const BATTLES = 20

type Counts = { seats: number; idleSeats: number; others: Record<string, number> }

/** Looks while points of somebody change all the time. */
async function amongPoints<Value>({ control, page }: Measured, look: () => Promise<Value>): Promise<Value> {
  await control.press('Stream of points', { room: ROOM, perSecond: PER_SECOND })
  await page.waitForTimeout(1000)
  const value = await look()
  // A rate of 0 stops the stream, so that the next step starts in a quiet room.
  await control.press('Stream of points', { room: ROOM, perSecond: 0 })
  return value
}

/** Counts what is drawn again: the usual seats by themselves, battle cards by their elements. */
async function redraws({ page }: Measured): Promise<Counts> {
  await page.evaluate(() => {
    const cards = [...document.querySelectorAll('[role=button][aria-label^="Seat "]')]
    const points = document.querySelector('[role=group][aria-label="Red"]')
    // Cards get numbered names because the counts come back by name. Without a "Red" group, the
    // spread of null adds no points entry, and battle() then takes its count as 0.
    window.roomWatch.count(true, {
      ...Object.fromEntries(cards.map((card, i) => [`card ${i}`, card])),
      ...(points && { points }),
    })
  })
  await page.waitForTimeout(WINDOW_MS)
  return page.evaluate(() => window.roomWatch.count(false))
}

async function lateFrames({ page }: Measured): Promise<number> {
  const frames = await page.evaluate((ms) => window.roomWatch.frames(ms), WINDOW_MS)
  return lateShare(frames)
}

async function round(measured: Measured): Promise<Figures> {
  const { control, page } = measured
  await control.press('Start a round', { room: ROOM, seconds: 0 })
  const { seats, idleSeats } = await amongPoints(measured, () => redraws(measured))
  await control.press('Close the scoreboard', { room: ROOM })
  // Its result would keep the battles' cards waiting.
  await page.getByRole('button', { name: 'Close', exact: true }).click()
  // Idle seats would also be zero if nothing arrived at all; only redrawn seats prove that the
  // stream worked.
  if (seats === 0) throw new Error('No seat was drawn again: the boards do not arrive, or React no longer tells.')
  return { 'Redraws of seats whose points stay the same': [idleSeats, 0] }
}

async function battle(measured: Measured): Promise<Figures> {
  const { control, inspect, page } = measured
  await control.press('Number of seats', { room: ROOM, seats: FIGHTERS })
  // Long enough for the three measurements below, which take about 11 s each with their lead time.
  await control.press('Start a battle', { room: ROOM, seconds: 600 })
  await page.getByRole('timer').waitFor()
  // Takes the points out of the counts, so that what remains in cards is battle cards alone and
  // can be summed up.
  const { points = 0, ...cards } = (await amongPoints(measured, () => redraws(measured))).others
  if (points === 0) throw new Error('The points were not drawn again: they do not arrive, or React no longer tells.')
  const late = await amongPoints(measured, () => lateFrames(measured))
  await inspect.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const lateWhenSlow = await amongPoints(measured, () => lateFrames(measured))
  // The slower speed would otherwise stay on for the memory step.
  await inspect.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  await control.press('End the battle', { room: ROOM, winner: 'draw' })
  return {
    'Redraws of battle cards by points': [Object.values(cards).reduce((sum, count) => sum + count, 0), 0],
    'Late frames during a battle, in %': [late, 1],
    'Late frames during a battle on a quarter of the processor, in %': [lateWhenSlow, 10],
  }
}

/** From the preparation to the card of the winners, again and again. */
async function memory({ control, heap, page }: Measured): Promise<Figures> {
  const heaps: number[] = []
  const card = page.getByText('WINNER', { exact: true })
  for (let i = 0; i < BATTLES; i++) {
    await control.press('Prepare a battle', { room: ROOM })
    await page.getByText('--:--').waitFor()
    await control.press('Start a battle', { room: ROOM })
    await control.press('Points for a seat', { room: ROOM, seat: 2, points: 100 })
    await control.press('End the battle', { room: ROOM, winner: 'red' })
    await card.waitFor()
    await page.keyboard.press('Escape')
    // The next battle may only begin once this card is gone, or the next wait for it would be met
    // by the old one.
    await card.waitFor({ state: 'detached' })
    heaps.push(await heap())
  }
  // The second battle is the base, so what the first one loads for good does not count as growth.
  return { 'Memory after twenty battles compared to two': [(heaps.at(-1) ?? 0) / (heaps[1] ?? 0), 1.1] }
}

const web = buildWeb({ dev: false })
const runs: Figures[] = []
for (let run = 0; run < RUNS; run++) {
  // Each run enters the room anew with its own measure() call; the build is shared.
  await measure(web, '', async (measured) => {
    await measured.page.addInitScript({ path: join(import.meta.dirname, 'watchRoom.js') })
    await enterFullRoom(measured)
    runs.push({ ...(await round(measured)), ...(await battle(measured)), ...(await memory(measured)) })
  })
}

report(runs)
