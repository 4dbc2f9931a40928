import { buildWeb } from '../buildWeb'
import { frameFigures, report } from './figures'
import { type Measured, measure, scrollUpAndDown } from './measure'
import { signInAyse } from './signInAyse'

const RUNS = 10
const RUN_MS = 10_000
const MB = 1024 * 1024

declare global {
  interface Window {
    /** When the tabs showed first, and when the eighth cover was there. */
    firstRooms: { tabs?: number; covers?: number }
  }
}

/** Runs in the page and looks at every frame. As a text: the compiler marks functions by a helper that the page lacks. */
const watchFirstRooms = `
  window.firstRooms = {}
  requestAnimationFrame(function look(now) {
    const covers = [...document.images].filter(({ src, complete }) => src.includes('/cover/') && complete)
    if (document.querySelector('[role=tab]')) window.firstRooms.tabs ??= now
    if (covers.length >= 8) window.firstRooms.covers = now
    else requestAnimationFrame(look)
  })`

/** The server draws each cover when it is first asked for. That is not what is measured. */
async function drawCovers(page: Measured['page']) {
  await page.evaluate(async () => {
    const headers = { Authorization: `Bearer ${localStorage.getItem('accessToken')}` }
    const answer = await fetch('/api/v1/voice/rooms/hot?limit=50', { headers })
    const rooms: { coverImage?: string }[] = (await answer.json()).data.rooms
    await Promise.all(rooms.map(({ coverImage }) => coverImage && fetch(coverImage, { cache: 'no-store' })))
  })
}

async function timeToCovers({ page }: Measured): Promise<number> {
  await page.addInitScript(watchFirstRooms)
  await page.reload()
  await page.waitForFunction(() => window.firstRooms.covers)
  const { tabs = 0, covers = 0 } = await page.evaluate(() => window.firstRooms)
  return covers - tabs
}

/** Scrolls the longest list to its end, until nothing more comes. */
async function loadAllRooms({ page }: Measured) {
  await page.getByRole('tab', { name: 'Global' }).click()
  await page.mouse.move(200, 600)
  for (let quiet = 0; quiet < 5; quiet++) {
    const answer = page.waitForResponse(/rooms\/hot/, { timeout: 500 }).catch(() => null)
    await page.mouse.wheel(0, 20_000)
    if (await answer) quiet = 0
  }
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { page, control, heap } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  await signInAyse(page)
  await drawCovers(page)
  const covers = await timeToCovers(measured)

  await loadAllRooms(measured)
  await control.press('Simulated people', { countsPerSecond: 10 })
  const frames: number[] = []
  const heaps: number[] = []
  for (let run = 0; run < RUNS; run++) {
    frames.push(...(await page.evaluate(scrollUpAndDown, RUN_MS)))
    heaps.push(await heap())
  }

  report([
    {
      'From the tabs to eight covers, in ms': [covers, 1000],
      ...frameFigures(frames, 'While the list runs up and down'),
      [`Memory after run ${RUNS}, in MB above run 2`]: [((heaps.at(-1) ?? 0) - (heaps[1] ?? 0)) / MB, 5],
    },
  ])
})
