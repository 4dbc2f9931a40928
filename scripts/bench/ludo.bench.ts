/*
 * Plays Ludo in a phone-sized page and measures late frames, needless redraws, memory and how soon
 * a tapped die turns. After signing in, the page is reloaded with two watching scripts and led to
 * the lobby. `robots` and `memory` start in the lobby and come back to it by `leaveTable`; `rolls`
 * starts a match and stays in it, so it has to be the last.
 */
import { join } from 'node:path'
import { press } from '../../tests/steps'
import { buildWeb } from '../buildWeb'
import { type Figures, lateShare, report } from './figures'
import { type Measured, measure } from './measure'
import { signInAyse } from './signInAyse'

const GAME_MS = 60_000
const TABLES = 10
const TABLE_MS = 3000
const SETTLE_MS = 2000
const ROLLS = 5

declare global {
  interface Window {
    /** See watchLudo.js. Redraws of walking pieces, of others, and of the seats of those who don't play. */
    ludoRedraws(isOn: boolean): { walkers: number; pieces: number; seats: number }
  }
}

/** Ayse, in the lobby, is led to a table where four robots play. */
async function watchRobots({ control, page }: Measured) {
  await control.press('Four robots play', { person: 'ayse', mode: 'Props' })
  await page.getByRole('button', { name: 'Settings' }).waitFor()
}

async function leaveTable({ page }: Measured) {
  await page.keyboard.press('Escape')
  // The button tells that the lobby is back, where the next `watchRobots` has to begin.
  await page.getByRole('button', { name: 'Play' }).waitFor()
}

async function robots(measured: Measured): Promise<Figures> {
  const { inspect, page } = measured
  const late = async () => lateShare(await page.evaluate((ms) => window.roomWatch.frames(ms), GAME_MS))
  await watchRobots(measured)
  await page.waitForTimeout(SETTLE_MS)
  const lateFrames = await late()
  // Four times slower. It holds for the page until set back to 1, which has to happen before the
  // redraws and the later parts.
  await inspect.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const lateWhenSlow = await late()
  await inspect.send('Emulation.setCPUThrottlingRate', { rate: 1 })

  await page.evaluate(() => window.ludoRedraws(true))
  await page.waitForTimeout(GAME_MS)
  const { walkers, pieces, seats } = await page.evaluate(() => window.ludoRedraws(false))
  // Zeros for resting pieces and seats mean something only if a piece walked while they were
  // counted.
  if (walkers === 0) throw new Error('No piece was drawn again: nobody walks, or React no longer tells.')
  await leaveTable(measured)
  return {
    'Late frames while robots play, in %': [lateFrames, 2],
    'Late frames on a quarter of the processor, in %': [lateWhenSlow, 10],
    'Redraws of resting pieces while one walks': [pieces, 0],
    'Redraws of other seats while a piece walks': [seats, 0],
  }
}

async function memory(measured: Measured): Promise<Figures> {
  const heaps: number[] = []
  for (let table = 1; table <= TABLES; table++) {
    await watchRobots(measured)
    await measured.page.waitForTimeout(TABLE_MS)
    await leaveTable(measured)
    // The heap is read after tables 2 and 10 only. What the first table loads and keeps is thus in
    // both readings, and doesn't count as growth.
    if (table !== 2 && table !== TABLES) continue
    await measured.page.waitForTimeout(SETTLE_MS)
    heaps.push(await measured.heap())
  }
  const [second = Number.NaN, last = Number.NaN] = heaps
  // 40 MB after the second table and 42 MB after the last give 1.05, within 1.1.
  return { [`Memory after table ${TABLES} compared to the second`]: [last / second, 1.1] }
}

/** Runs in the page: taps the die, and counts the frames until it is turned. */
async function framesUntilTurned() {
  const die = document.querySelector<HTMLElement>('[role=button][aria-label="Roll the dice"]')
  const box = die?.parentElement
  if (!die || !box) throw new Error('There is no die to tap.')
  die.click()
  for (let frames = 1; frames < 1000; frames++) {
    // The promise hands its own resolve function to requestAnimationFrame, so it goes on at the
    // next frame.
    await new Promise(requestAnimationFrame)
    for (const part of box.querySelectorAll('*')) {
      // In the matrix of a turned part, `b` is the sine of the angle: 0 when upright, 0.5 at 30
      // degrees. Any part inside the box will do.
      if (new DOMMatrix(getComputedStyle(part).transform).b !== 0) return frames
    }
  }
  return Number.NaN
}

async function rolls({ control, page }: Measured): Promise<Figures> {
  await page.getByRole('radio', { name: '1 vs 1' }).click()
  await press(page, 'Play')
  let most = 0
  for (let roll = 0; roll < ROLLS; roll++) {
    // Nothing can be done with it: the next roll comes soon.
    await control.press('Next dice', { person: 'ayse', values: '1' })
    await page.getByRole('button', { name: 'Roll the dice' }).waitFor()
    // Until the page has nothing else to do.
    await page.waitForTimeout(500)
    // A die that never turns gives NaN, and Math.max keeps NaN through the later rolls, so that it
    // can't hide behind good ones.
    most = Math.max(most, await page.evaluate(framesUntilTurned))
  }
  return { 'Frames from a tap on the die until it is turned': [most, 2] }
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, page } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  await control.press('Simulated people', { countsPerSecond: 0 })
  await signInAyse(page)
  for (const file of ['watchRoom.js', 'watchLudo.js']) {
    await page.addInitScript({ path: join(import.meta.dirname, file) })
  }
  await page.reload()
  await page.getByRole('tab', { name: 'Games' }).click()
  await press(page, 'Yuvo Ludo')
  await page.getByRole('button', { name: 'Play' }).waitFor()
  report([{ ...(await robots(measured)), ...(await memory(measured)), ...(await rolls(measured)) }])
})
