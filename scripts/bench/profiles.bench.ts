/*
 * Measures a list of 600 friends: which rows are drawn again as friends come and go, how it
 * scrolls meanwhile, and what 50 opened profiles leave in memory. The number of friends is set
 * before signing in, and the reload brings in the row counter. Then `loadAllFriends` has to fetch
 * the whole list, on which both measurements work.
 */
import { join } from 'node:path'
import { buildWeb } from '../buildWeb'
import { type Figures, frameFigures, report } from './figures'
import { type Measured, measure, scrollUpAndDown } from './measure'
import { signInAyse } from './signInAyse'

const FRIENDS = 600
const PER_SECOND = 10
const SCROLL_MS = 10_000
const STILL_MS = 5000
const PROFILES = 50
const FIRST_PROFILES = 10
const MB = 1024 * 1024

declare global {
  interface Window {
    /** See watchRows.js. */
    drawnRows(): { rows: number; idleRows: number }
  }
}

/** Scrolls until the last friend has come, and back to the first. */
async function loadAllFriends({ page }: Measured) {
  await page.getByRole('tab', { name: 'Profile' }).click()
  await page.getByRole('button', { name: /Friends$/ }).click()
  await page.getByText(`Friends (${FRIENDS})`).waitFor()
  await page.mouse.move(200, 600)
  // An answer sets `quiet` to 0 and the loop makes it 1, so four wheel turns in a row without an
  // answer end it; at the very start it takes five.
  for (let quiet = 0; quiet < 5; quiet++) {
    // Listening starts before the wheel turns, so a quick answer isn't missed. Half a second
    // without one gives null instead of an error.
    const answer = page.waitForResponse(/\/friends\?/, { timeout: 500 }).catch(() => null)
    await page.mouse.wheel(0, 20_000)
    if (await answer) quiet = 0
  }
  await page.mouse.wheel(0, -1_000_000)
  await page.waitForTimeout(1000)
}

/** Friends go into rooms and out of them, while the list stands still and while it moves. */
async function presence({ page, control }: Measured): Promise<Figures> {
  // 60 seconds outlast the 5 of standing still and the 10 of scrolling; the second press ends it
  // early, before `profiles` reads the memory.
  await control.press('Friends come and go', { person: 'ayse', perSecond: PER_SECOND, seconds: 60 })
  // Read and dropped, so that the rows drawn while loading stay out of the figure.
  await page.evaluate(() => window.drawnRows())
  await page.waitForTimeout(STILL_MS)
  // 50 rows in these 5 seconds make 10 a second, as many as there are changes.
  const { rows, idleRows } = await page.evaluate(() => window.drawnRows())
  const frames = await page.evaluate(scrollUpAndDown, SCROLL_MS)
  await control.press('Friends come and go', { person: 'ayse', perSecond: 0, seconds: 0 })
  return {
    'Friends drawn again in a second': [rows / (STILL_MS / 1000)],
    'Those of them without news': [idleRows, 0],
    ...frameFigures(frames, `In a list of ${FRIENDS} friends`),
  }
}

/** Opens friends one after another, further and further down the list. */
async function profiles({ page, heap }: Measured): Promise<Figures> {
  let first = 0
  for (let opened = 1; opened <= PROFILES; opened++) {
    await page.mouse.wheel(0, 90)
    // A press on a list that still moves only stops it.
    await page.waitForTimeout(500)
    await page.mouse.click(120, 450)
    await page.getByRole('tab', { name: 'Glory' }).waitFor()
    await page.waitForTimeout(300)
    await page.goBack()
    // The profile has to be gone, or the next click would land on it instead of the list.
    await page.getByRole('tab', { name: 'Glory' }).waitFor({ state: 'detached' })
    // Taken after the tenth profile, so that what the first ones load for good isn't counted as
    // growth.
    if (opened === FIRST_PROFILES) first = await heap()
  }
  return {
    [`Memory after ${PROFILES} profiles, in MB above ${FIRST_PROFILES} profiles`]: [((await heap()) - first) / MB, 5],
  }
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { page, control } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  await control.press('Number of friends', { person: 'ayse', count: FRIENDS })
  await signInAyse(page)
  await page.addInitScript({ path: join(import.meta.dirname, 'watchRows.js') })
  await page.reload()
  await loadAllFriends(measured)
  report([{ ...(await presence(measured)), ...(await profiles(measured)) }])
})
