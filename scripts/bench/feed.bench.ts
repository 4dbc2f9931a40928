/*
 * Scrolls a fully loaded feed up and down while likes arrive, and watches frames, players and
 * memory. Afterwards the list rests, and the cards drawn are set against the likes of that time.
 */
import { join } from 'node:path'
import { buildWeb } from '../buildWeb'
import { loadAll } from './calls'
import { frameFigures, report } from './figures'
import { measure, scrollUpAndDown } from './measure'
import { watchPlayers } from './players'
import { signInAyse } from './signInAyse'

const POSTS = 300
const LIKES_PER_SECOND = 20
const RUN_MS = 20_000
const MB = 1024 * 1024

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, heap, page } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  await control.press('Many posts', { count: POSTS })
  await signInAyse(page)
  // Init scripts run only when a page loads, so this must come before the reload.
  await page.addInitScript({ path: join(import.meta.dirname, 'watchRows.js') })
  await page.reload()
  await page.getByRole('tab', { name: 'Feed' }).click()
  await page.getByRole('article').first().waitFor()
  await loadAll(page, 'posts/feed')

  await control.press('Likes per second', { count: LIKES_PER_SECOND })
  const mostPlayers = await watchPlayers(page)
  const frames: number[] = []
  const heaps: number[] = []
  for (let run = 0; run < 2; run++) {
    frames.push(...(await page.evaluate(scrollUpAndDown, RUN_MS)))
    // The first run is the baseline, so what it loads for the first time does not count as growth.
    heaps.push(await heap())
  }
  await page.evaluate(() => window.drawnRows())
  await page.waitForTimeout(RUN_MS)
  // In these 20 seconds 400 likes are due, so 400 drawn cards give 1.
  const { rows } = await page.evaluate(() => window.drawnRows())

  report([
    {
      ...frameFigures(frames, 'While the list runs up and down'),
      'Players at once': [await mostPlayers(), 1],
      'Cards drawn for each like': [rows / (LIKES_PER_SECOND * (RUN_MS / 1000)), 1],
      'Memory after run 2, in MB above run 1': [((heaps[1] ?? 0) - (heaps[0] ?? 0)) / MB, 5],
    },
  ])
})
