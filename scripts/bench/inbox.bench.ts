/*
 * Counts what React draws again while notifications pour in, first on the home page and then in a
 * filled inbox. Both parts go the same way: `watchWith` brings a counting script in by a reload,
 * `bringNews` sends 300 notifications in 30 seconds, and the count is read from `window`. A reload
 * between start and reading would lose the count.
 */
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { buildWeb } from '../buildWeb'
import { loadAll } from './calls'
import { type Figures, report } from './figures'
import { type Measured, measure } from './measure'
import { signInAyse } from './signInAyse'

const NOTIFICATIONS = 400
const PEOPLE = 100
/** So many of them go on sending: of these, the list has drawn an entry each time. */
const SENDERS = 50
const PER_SECOND = 10
const SECONDS = 30
const SETTLE_MS = 2000

const types = ['follow', 'like_post', 'comment_post', 'coins_received']

/** One after another, people do something that Ayse hears of. */
async function bringNews({ control, page }: Measured) {
  const start = performance.now()
  for (let i = 0; i < PER_SECOND * SECONDS; i++) {
    await control.press('Notify', { person: 'ayse', type: types[i % types.length] ?? '', from: `guest-${i % SENDERS}` })
    // Reckoned from the start, not from the last press, so the time that presses take doesn't add
    // up: the tenth wait ends at 1000 ms as long as they keep up.
    await wait(start + ((i + 1) * 1000) / PER_SECOND - performance.now())
  }
  await page.waitForTimeout(SETTLE_MS)
}

async function watchWith({ page }: Measured, script: string) {
  // An init script runs only in documents loaded after this, before their own scripts, hence the
  // reload.
  await page.addInitScript({ path: join(import.meta.dirname, script) })
  await page.reload()
  await page.getByRole('button', { name: 'Notifications' }).waitFor()
  await page.waitForTimeout(SETTLE_MS)
}

async function behindHome(measured: Measured): Promise<Figures> {
  const { page } = measured
  await watchWith(measured, 'watchRoom.js')
  await page.getByRole('button', { name: 'Notifications' }).evaluate((button) => {
    const bell = button.parentElement
    window.roomWatch.count(true, { bell, home: bell?.parentElement?.parentElement?.parentElement ?? null })
  })
  await bringNews(measured)
  const { others } = await page.evaluate(() => window.roomWatch.count(false))
  const { bell = 0, home = 0 } = others
  // With both counts at 0 the difference below would be 0 too, and pass as a good result.
  if (bell === 0) throw new Error('The bell was never drawn again: nothing came, or React no longer tells.')
  return { 'Of the home page, drawn again beside the number of the bell': [home - bell, 0] }
}

async function inInbox(measured: Measured): Promise<Figures> {
  const { frames, page } = measured
  await watchWith(measured, 'watchRows.js')
  await page.getByRole('button', { name: 'Notifications' }).click()
  await page.getByRole('tab', { name: 'Unread' }).waitFor()
  await loadAll(page, 'notifications?')
  // This answer is dropped: rows drawn while the list was loading don't belong to the figure.
  await page.evaluate(() => window.drawnRows())
  const [{ drawn, dropped }] = await Promise.all([frames(SECONDS * 1000), bringNews(measured)])
  const { rows } = await page.evaluate(() => window.drawnRows())
  if (rows === 0) throw new Error('No entry was drawn again: nothing came, or React no longer tells.')
  // 330 rows for 300 notifications give 1.1, within 1.2; 90 frames dropped of 1800 give 5.
  return {
    'Entries drawn again for each that changed': [rows / (PER_SECOND * SECONDS), 1.2],
    'Dropped of 100 frames meanwhile': [(100 * dropped) / (drawn + dropped), 5],
  }
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, page } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  await signInAyse(page)
  // Banners move by themselves.
  const none = { times: 100, status: 200, body: '{"success": true, "data": {"banners": []}}' }
  await control.press('Answer in place of a call', { call: 'GET /admin/banners/active', ...none })
  const home = await behindHome(measured)
  await control.press('Fill the inbox', { person: 'ayse', notifications: NOTIFICATIONS, people: PEOPLE })
  report([{ ...home, ...(await inInbox(measured)) }])
})
