/*
 * Measures in a room with fifteen seats how long a seat change takes to reach the screen, first in
 * silence and then while fifty lines a second come in. One person moves between free seats, and
 * the times of the moves are matched with the labels that the page has painted. Meanwhile a
 * listener on the chat's store collects the numbers of the lines. Memory is read before the flood
 * and again after a minute of rest.
 */
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { buildWeb } from '../buildWeb'
import { report } from './figures'
import { type Measured, measure } from './measure'
import { signInAyse } from './signInAyse'

const ROOM = 'On İki'
/** Together with those who sit there anyway, twelve. */
const guests = ['can', 'elif', 'mert', 'deniz', 'burak', 'selin']
const MOVER = 'emre'
/**
 * The guests take seats 7 to 12, so these must stay free for the one who moves.
 */
const FREE_SEATS = [13, 14, 15]

const MOVE_EVERY_MS = 200
const SILENT_MS = 20_000
const CHAT_MS = 60_000
const LINES_PER_SECOND = 50
const REST_MS = 60_000
const FRAME_MS = 1000 / 60
const MB = 1024 * 1024

declare global {
  interface Window {
    /** See watchSeats.js. */
    paintedLabels(): { label: string; at: number }[]
    /** The numbers of the lines that the chat has taken, in their order. */
    takenLines: number[]
  }
}

async function enter({ control, page }: Measured) {
  // Comes before the guests sit down, since they and the mover need seats up to 15.
  await control.press('Number of seats', { room: ROOM, seats: 15 })
  for (const [place, person] of guests.entries()) {
    await control.press('In a room', { room: ROOM, person, way: 'sit', seat: 7 + place })
  }
  await page.setViewportSize({ width: 390, height: 844 })
  await signInAyse(page)
  await page.addInitScript({ path: join(import.meta.dirname, 'watchSeats.js') })
  // Loads the page again, as the script added above only runs in documents loaded later.
  await page.reload()
  await page.getByRole('tab', { name: 'Turkey' }).click()
  await page.getByRole('button', { name: ROOM, exact: true }).click()
  await page.getByRole('button', { name: 'Seat 15' }).waitFor()
  await page.waitForTimeout(5000)
}

/** Moves somebody from seat to seat. Of 100 changes, 95 were on the screen after so many milliseconds. */
async function seatTime({ control, page }: Measured, forMs: number): Promise<number> {
  await page.evaluate(() => window.paintedLabels())
  const moves: { seat: number; at: number }[] = []
  const start = performance.now()
  while (performance.now() - start < forMs) {
    // Goes round the free seats: 13, 14, 15, then 13 again.
    const seat = FREE_SEATS[moves.length % FREE_SEATS.length] ?? 0
    // Date.now() rather than performance.now(), because this time is compared with times taken in
    // the page, and performance.now() counts from a different start there.
    moves.push({ seat, at: Date.now() })
    await control.press('In a room', { room: ROOM, person: MOVER, way: 'sit', seat })
    // Out of step with the frames: else all changes would wait equally long for theirs.
    const offset = (5 * moves.length) % FRAME_MS
    // Counts from the start and not from the last move, so a slow answer does not push back all
    // later moves. The first offsets are 5, 10, 15 and 3.3 ms. If the moment has passed, the wait
    // is next to nothing.
    await wait(start + moves.length * MOVE_EVERY_MS + offset - performance.now())
  }
  await page.waitForTimeout(1000)
  const painted = await page.evaluate(() => window.paintedLabels())
  const times = moves.map(({ seat, at }) => {
    // The first painting at or after the move counts. The comma keeps the number whole and asks
    // for a label that goes on after it.
    const found = painted.find((change) => change.at >= at && change.label.startsWith(`Seat ${seat}, `))
    // A change that was never painted counts as infinitely slow and sorts to the end, instead of
    // dropping out of the times.
    return (found?.at ?? Number.POSITIVE_INFINITY) - at
  })
  // Of 100 times this takes the 95th smallest, at index 95 - 1 = 94.
  return times.toSorted((a, b) => a - b)[Math.ceil(0.95 * times.length) - 1] ?? Number.NaN
}

/** Runs in the page, with every plain object there: listens to the one that holds the chat's lines. */
function watchLines(this: object[]) {
  type Store = { get(): { text: string }[]; subscribe(listener: () => void): void }
  const store = this.find((object): object is Store => {
    if (!('get' in object && 'subscribe' in object) || Object.keys(object).length !== 3) return false
    const value = (object as Store).get()
    return Array.isArray(value) && value.some((line) => line?.text !== undefined)
  }) as Store
  window.takenLines = []
  store.subscribe(() => {
    // Only the newest line is read at each notice, and a text that is no number is skipped.
    const number = Number(store.get().at(-1)?.text)
    if (number) window.takenLines.push(number)
  })
}

/** The app shows its store to nobody, but the browser knows every object. */
async function followLines({ inspect }: Measured) {
  const { result } = await inspect.send('Runtime.evaluate', { expression: 'Object.prototype' })
  const { objects } = await inspect.send('Runtime.queryObjects', { prototypeObjectId: result.objectId ?? '' })
  const { objectId } = objects
  // The function travels as source text and runs with the array of objects as its this. It can
  // therefore use nothing from outside its own body, such as the constants above.
  const { exceptionDetails } = await inspect.send('Runtime.callFunctionOn', {
    objectId,
    functionDeclaration: `${watchLines}`,
  })
  // If no store matches, the subscription fails inside the page; that error only shows up here.
  if (exceptionDetails) throw new Error(`The chat's lines were not found: ${exceptionDetails.exception?.description}`)
  await inspect.send('Runtime.releaseObject', { objectId: objectId ?? '' })
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, heap, page } = measured
  await enter(measured)
  const silent = await seatTime(measured, SILENT_MS)
  await followLines(measured)
  const before = await heap()

  await control.press('Numbered lines', { room: ROOM, perSecond: LINES_PER_SECOND, seconds: CHAT_MS / 1000 })
  const busy = await seatTime(measured, CHAT_MS)
  await page.waitForTimeout(1000)
  const lines = await page.evaluate(() => window.takenLines)
  const count = (LINES_PER_SECOND * CHAT_MS) / 1000
  // Of 3000 lines, those at their own place are counted. One missing line shifts all that follow,
  // so they count as lost too.
  const lost = count - lines.filter((line, place) => line === place + 1).length

  await page.waitForTimeout(REST_MS)
  const grown = (await heap()) - before
  report([
    {
      'Seat change to screen in a silent room, 95 of 100, in ms': [silent],
      'Seat change to screen while everybody writes, 95 of 100, in ms': [busy, Math.min(50, silent + FRAME_MS)],
      [`Of ${count} lines, lost on the way or out of order`]: [lost, 0],
      'Memory a minute later, in MB more': [grown / MB, 5],
    },
  ])
})
