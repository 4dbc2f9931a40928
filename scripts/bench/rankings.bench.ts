/*
 * Measures the leaderboards: whether the background is drawn again for nothing, how soon a board
 * shows its rows after a tap, what 50 changes leave in memory, and how each board scrolls with 100
 * rows. The parts share one page, so their order matters. `redraws` ends on the daily period,
 * which `readBoard` asks for too. `changes` looks for names from the server's own boards, so it
 * comes before `scrolling`, which puts longer boards in their place.
 */
import { join } from 'node:path'
import type { BoardCategory, BoardRecord } from '@protocol/rankings'
import { buildWeb } from '../buildWeb'
import { type Figures, frameFigures, report } from './figures'
import { type Measured, measure, scrollUpAndDown } from './measure'
import { signInAyse } from './signInAyse'

const ROWS = 100
const SCROLL_MS = 10_000
const SLOWER = 4
const SETTLE_MS = 2000
const CHANGES = 50
const FIRST_CHANGES = 10
const MB = 1024 * 1024

const tabs: Record<BoardCategory, string> = {
  coins: 'Coins',
  diamonds: 'Diamonds',
  rooms: 'Rooms',
  intimacy: 'Intimacy',
}
const boards = Object.entries(tabs) as [BoardCategory, string][]

const choose = ({ page }: Measured, tab: string) => page.getByRole('tab', { name: tab, exact: true }).tap()

/** Runs in the page. */
async function readBoard(category: string) {
  // The request is made in the page because the token of the signed-in person lies in its storage.
  const headers = { Authorization: `Bearer ${localStorage.getItem('accessToken')}` }
  const answer = await fetch(`/api/v1/leaderboard?category=${category}&period=daily`, { headers })
  return (await answer.json()).data.top as BoardRecord[]
}

/** The board as it is, with its rows once more until there are enough. */
async function fill({ control, page }: Measured, category: BoardCategory) {
  const rows = await page.evaluate(readBoard, category)
  const top = Array.from({ length: ROWS }, (_, i) => {
    const row = rows[i % rows.length]
    // With 40 rows from the server, number 40 is row 0 once more, with rank 41, `again` after its
    // id and `40` as its relationshipId. The first 40 keep their ids.
    return { ...row, rank: i + 1, ...(i >= rows.length && { id: `${row?.id} again`, relationshipId: `${i}` }) }
  })
  const body = JSON.stringify({ success: true, data: { top, me: null } })
  await control.press('Answer in place of a call', { call: 'GET /leaderboard', times: 1000, status: 200, body })
}

async function scrolling(measured: Measured, category: BoardCategory, tab: string): Promise<Figures> {
  const { control, heap, inspect, page } = measured
  // The long board has to be in place before the tab is tapped, or the short one could be shown.
  await fill(measured, category)
  await choose(measured, tab)
  await page.waitForTimeout(SETTLE_MS)
  // The server draws pictures when they are first asked for, and the browser puts away the board of before.
  // That is not what is measured.
  await page.evaluate(scrollUpAndDown, SCROLL_MS / 2)
  // Called for its garbage collection; the number isn't used. Otherwise the browser might clean up
  // in the middle of the measured scrolling.
  await heap()
  const lengths = await page.evaluate(scrollUpAndDown, SCROLL_MS)
  await inspect.send('Emulation.setCPUThrottlingRate', { rate: SLOWER })
  const slow = (await page.evaluate(scrollUpAndDown, SCROLL_MS)).toSorted((a, b) => a - b)
  await inspect.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  // `fill` reads the same call for the next board, and would get the rows of this one if its
  // answer were still in place.
  await control.press('No more faults')
  // With 200 slow frames, ceil(170) - 1 picks index 169, the 170th shortest. If there were no
  // frames, 1000 goes far beyond the limit of 25.
  return {
    ...frameFigures(lengths, tab),
    [`${tab}, ${SLOWER} times slower: 85 of 100 frames, in ms`]: [slow[Math.ceil(0.85 * slow.length) - 1] ?? 1000, 25],
  }
}

/** While boards load, and the period changes. */
async function redraws(measured: Measured): Promise<Figures> {
  const { page } = measured
  await choose(measured, 'Coins')
  await page.waitForTimeout(SETTLE_MS)
  await page.evaluate(() => {
    // It fills the page, and lies before the header.
    let part = document.querySelector('[role=tab][aria-label=Intimacy]')?.parentElement
    // Climbs as long as the part is the first child, and so stops at one with something before it.
    // The first child beside that one is taken for the background.
    while (part && part.parentElement?.firstElementChild === part) part = part.parentElement
    const background = part?.parentElement?.firstElementChild
    // A background that isn't exactly as high as the window means that the climb ended elsewhere,
    // and the count would be of another element.
    if (background?.clientHeight !== innerHeight) throw new Error('The background was not found.')
    window.roomWatch.count(true, { background, page: background.parentElement })
  })
  for (const period of ['Weekly', 'Monthly', 'Daily']) {
    await choose(measured, period)
    await page.waitForTimeout(SETTLE_MS)
  }
  const { others } = await page.evaluate(() => window.roomWatch.count(false))
  // The page around the background has to be drawn at least once, or a 0 for the background would
  // prove nothing.
  if (!others.page) throw new Error('React no longer tells.')
  return { 'Redraws of the background by boards and periods': [others.background ?? 0, 0] }
}

/** Runs in the page: taps a tab, and counts the frames until a row is there. */
async function framesUntilRow({ tab, row }: { tab: string; row: string }) {
  document.querySelector<HTMLElement>(`[role="tab"][aria-label="${tab}"]`)?.click()
  let frames = 0
  // One frame passes before the first look, so 1 is the lowest possible. It gives up at 1000.
  do {
    await new Promise(requestAnimationFrame)
    frames++
  } while (!document.body.textContent?.includes(row) && frames < 1000)
  return frames
}

async function changes(measured: Measured): Promise<Figures> {
  const { heap, page } = measured
  const fifths = new Map<BoardCategory, string>()
  for (const [category] of boards) {
    // The fifth row stands for its board. Where a row has no name of its own, that of `fromUser`
    // is taken.
    const { name, fromUser } = (await page.evaluate(readBoard, category))[4] ?? {}
    fifths.set(category, String(name ?? (fromUser as BoardRecord).name))
  }
  let frames = 0
  let first = 0
  for (let change = 1; change <= CHANGES; change++) {
    // Coins is open at first, so change 1 goes to Diamonds, 3 to Intimacy and 4 back to Coins:
    // each tap leads to a board other than the open one.
    const [category, tab] = boards[change % boards.length] ?? ['coins', tabs.coins]
    frames = Math.max(frames, await page.evaluate(framesUntilRow, { tab, row: fifths.get(category) ?? '' }))
    await page.waitForTimeout(500)
    // By the tenth change every board has been open at least twice, so what they keep is in the
    // baseline.
    if (change === FIRST_CHANGES) first = await heap()
  }
  return {
    'Frames from the tap to the rows of a board seen before': [frames, 1],
    [`Memory after ${CHANGES} changes, in MB above that after the tenth`]: [((await heap()) - first) / MB, 5],
  }
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, page } = measured
  await page.addInitScript({ path: join(import.meta.dirname, 'watchRoom.js') })
  await page.setViewportSize({ width: 390, height: 844 })
  await signInAyse(page)
  await control.press('Simulated people', { countsPerSecond: 0 })
  await page.reload()
  await page.getByRole('button', { name: 'YuvoBoard' }).tap()
  await page.getByRole('tab', { name: 'Coins', selected: true }).waitFor()
  await page.waitForTimeout(SETTLE_MS)

  const figures = { ...(await redraws(measured)), ...(await changes(measured)) }
  // One board after another: they share the page, its slowed processor and the replaced answer.
  for (const [category, tab] of boards) Object.assign(figures, await scrolling(measured, category, tab))
  report([figures])
})
