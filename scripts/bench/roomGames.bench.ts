/*
 * Measures a full room in which four robots play a board game while things fly and people write.
 * The robots' game is started once and goes on through the late frames, the redraws and the ways
 * back, so those steps rely on seatRobots() having run. The memory step then opens and closes
 * games of its own. Frames and redraws are read through window.roomWatch, and a check with a
 * reacting guest shows that redraws are noticed at all.
 */
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { press } from '../../tests/steps'
import { buildWeb } from '../buildWeb'
import { type Figures, lateShare, report } from './figures'
import { type Measured, measure } from './measure'
import { enterFullRoom, guests, ROOM } from './seatChanges'

const SHOW_MS = 30_000
const PRANKS_EVERY_MS = 5000
const LINES_PER_SECOND = 5
const WAYS_BACK = 5
const GAMES = 10
const GAME_MS = 3000
const SETTLE_MS = 2000

/**
 * The name "none" puts the game away again, as memory() does after each of its games.
 */
const game = ({ control }: Measured, name: string) => control.press('Game in a room', { room: ROOM, game: name })

/** Ayse opens the room's table, and lets four robots play there. */
async function seatRobots(measured: Measured) {
  const { page } = measured
  await game(measured, 'Ludo')
  // Their longest game.
  await page.getByRole('radio', { name: 'Classic' }).click()
  // A button disappears for each robot that sits down. With four free places the wait is for the
  // fourth button to go, then the third, so no click hits a place that is just being taken.
  for (let free = 4; free > 0; free--) {
    await page.getByRole('button', { name: 'Robot', exact: true }).first().click()
    await page
      .getByRole('button', { name: 'Robot', exact: true })
      .nth(free - 1)
      .waitFor({ state: 'detached' })
  }
  await press(page, 'Start')
  await page.getByRole('button', { name: 'Settings' }).waitFor()
  await page.waitForTimeout(SETTLE_MS)
}

/** Ten things at once, again and again. */
async function throwThings({ control }: Measured) {
  const start = performance.now()
  // Six rounds, at 0, 5, 10, 15, 20 and 25 s. The wait after the last one fills up the 30 s, so
  // this takes as long as the frames are watched.
  for (let round = 1; round * PRANKS_EVERY_MS <= SHOW_MS; round++) {
    await control.press('Throw something', { person: guests[0] ?? '', what: 'egg', isTen: true })
    // Measured from the start, so the time that a throw takes does not add up over the rounds.
    await wait(start + round * PRANKS_EVERY_MS - performance.now())
  }
}

async function lateFrames(measured: Measured): Promise<number> {
  const { control, page } = measured
  await control.press('Numbered lines', { room: ROOM, perSecond: LINES_PER_SECOND, seconds: SHOW_MS / 1000 })
  // Both have to run at once: the frames are those drawn while things fly.
  const [frames] = await Promise.all([
    page.evaluate((ms) => window.roomWatch.frames(ms), SHOW_MS),
    throwThings(measured),
  ])
  return lateShare(frames)
}

async function redraws(measured: Measured): Promise<Figures> {
  const { control, page } = measured
  // Counts only what is drawn again between the two calls in the page, so throwing and reacting
  // get separate counts.
  const count = async (during: () => Promise<unknown>) => {
    await page.evaluate(() => {
      const header = document.querySelector('[aria-label=exit]')?.parentElement?.parentElement ?? null
      window.roomWatch.count(true, { header })
    })
    await during()
    return page.evaluate(() => window.roomWatch.count(false))
  }
  const { seats, others } = await count(() => throwThings(measured))
  // Zero seats is the wished result above, and a counter that sees nothing would give it too. A
  // guest who reacts must therefore be counted.
  const check = await count(async () => {
    await control.press('React', { room: ROOM, person: guests[0] ?? '' })
    await page.waitForTimeout(1000)
  })
  if (check.seats === 0) throw new Error('A seat that reacts was not drawn again, or React no longer tells.')
  return {
    'Redraws of seats by moves and pranks': [seats, 0],
    'Redraws of the header by moves and pranks': [others.header ?? 0, 0],
  }
}

/** Runs in the page: taps "back to game", and counts the frames until the game is in view. */
async function framesUntilBack() {
  const way = document.querySelector<HTMLElement>('[aria-label="back to game"]')
  // Looked up before the tap: the board is in the page even while put away, and its position tells
  // when it is back.
  const board = document.querySelector('[aria-label="Settings"]')
  if (!way || !board) throw new Error('No game has been put away.')
  way.click()
  for (let frames = 1; frames < 1000; frames++) {
    await new Promise(requestAnimationFrame)
    // The game is in view once its settings button is no longer left of the screen's edge. A board
    // that is there at the first frame gives 1.
    if (board.getBoundingClientRect().left >= 0) return frames
  }
  return Number.NaN
}

async function waysBack({ page }: Measured): Promise<Figures> {
  let most = 0
  for (let way = 0; way < WAYS_BACK; way++) {
    await press(page, 'go to room')
    await page.getByRole('button', { name: 'back to game' }).waitFor()
    // Until the page has nothing else to do.
    await page.waitForTimeout(500)
    // The slowest way counts. NaN, for a game that did not come back within 999 frames, survives
    // Math.max and so stays visible in the result.
    most = Math.max(most, await page.evaluate(framesUntilBack))
  }
  return { 'Frames from "back to game" to the game': [most, 2] }
}

async function memory(measured: Measured): Promise<Figures> {
  const { heap, page } = measured
  const heaps: number[] = []
  for (let opened = 1; opened <= GAMES; opened++) {
    await game(measured, opened % 2 ? 'Kano' : 'Ludo')
    await page.getByRole('button', { name: 'go to room' }).waitFor()
    await page.waitForTimeout(GAME_MS)
    await game(measured, 'none')
    await page.getByRole('button', { name: 'go to room' }).waitFor({ state: 'detached' })
    // Memory is read after games 2 and 10 alone. Both are even and thus Ludo, so like is compared
    // with like.
    if (opened !== 2 && opened !== GAMES) continue
    await page.waitForTimeout(SETTLE_MS)
    heaps.push(await heap())
  }
  // A missing reading becomes NaN and makes the ratio NaN, rather than a number that looks good.
  const [second = Number.NaN, last = Number.NaN] = heaps
  return { [`Memory after game ${GAMES} compared to the second`]: [last / second, 1.1] }
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, inspect, page } = measured
  await control.press('Role in a room', { room: ROOM, person: 'ayse', role: 'admin' })
  // Has to be added before the room is entered, because it only takes effect when a page loads.
  await page.addInitScript({ path: join(import.meta.dirname, 'watchRoom.js') })
  await enterFullRoom(measured)
  await seatRobots(measured)

  const late = await lateFrames(measured)
  await inspect.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const lateWhenSlow = await lateFrames(measured)
  // Back to full speed before the redraws and the ways back, which are measured in the report
  // below.
  await inspect.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  report([
    {
      'Late frames while robots play, things fly and people talk, in %': [late, 3],
      'Late frames on a quarter of the processor, in %': [lateWhenSlow, 10],
      ...(await redraws(measured)),
      ...(await waysBack(measured)),
      ...(await memory(measured)),
    },
  ])
})
