import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import type { Measured } from './measure'
import { signInAyse } from './signInAyse'

export const ROOM = 'On İki'
export const FRAME_MS = 1000 / 60
/** Together with those who sit there anyway, twelve. */
export const guests = ['can', 'elif', 'mert', 'deniz', 'burak', 'selin']
const MOVER = 'emre'
const FREE_SEATS = [13, 14, 15]
const MOVE_EVERY_MS = 200

declare global {
  interface Window {
    /** See watchSeats.js. */
    paintedLabels(): { label: string; at: number }[]
  }
}

/** Ayse comes into a room where twelve people sit. */
export async function enterFullRoom({ control, page }: Measured) {
  await control.press('Number of seats', { room: ROOM, seats: 15 })
  for (const [place, person] of guests.entries()) {
    await control.press('In a room', { room: ROOM, person, way: 'sit', seat: 7 + place })
  }
  await page.setViewportSize({ width: 390, height: 844 })
  await signInAyse(page)
  await page.addInitScript({ path: join(import.meta.dirname, 'watchSeats.js') })
  await page.reload()
  await page.getByRole('tab', { name: 'Turkey' }).click()
  await page.getByRole('button', { name: new RegExp(`^${ROOM},`) }).click()
  await page.getByRole('button', { name: 'Seat 15' }).waitFor()
  await page.waitForTimeout(5000)
}

/** Moves somebody from seat to seat. Of 100 changes, 95 were on the screen after so many milliseconds. */
export async function seatTime({ control, page }: Measured, forMs: number): Promise<number> {
  await page.evaluate(() => window.paintedLabels())
  const moves: { seat: number; at: number }[] = []
  const start = performance.now()
  while (performance.now() - start < forMs) {
    const seat = FREE_SEATS[moves.length % FREE_SEATS.length] ?? 0
    moves.push({ seat, at: Date.now() })
    await control.press('In a room', { room: ROOM, person: MOVER, way: 'sit', seat })
    // Out of step with the frames: else all changes would wait equally long for theirs.
    const offset = (5 * moves.length) % FRAME_MS
    await wait(start + moves.length * MOVE_EVERY_MS + offset - performance.now())
  }
  await page.waitForTimeout(1000)
  const painted = await page.evaluate(() => window.paintedLabels())
  const times = moves.map(({ seat, at }) => {
    const found = painted.find((change) => change.at >= at && change.label.startsWith(`Seat ${seat}, `))
    return (found?.at ?? Number.POSITIVE_INFINITY) - at
  })
  return times.toSorted((a, b) => a - b)[Math.ceil(0.95 * times.length) - 1] ?? Number.NaN
}
