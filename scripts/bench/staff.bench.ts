import type { Page } from 'playwright-core'
import { buildWeb } from '../buildWeb'
import { type Figures, frameFigures, report } from './figures'
import { type Measured, measure, median, scrollUpAndDown } from './measure'
import { watchPlayers } from './players'
import { signIn } from './signInAyse'

const THINGS = 10_000
const FEW = 100
const TAPS = 20
const POSTS = 20
const PLAY_EVERY_MS = 1000
const SCROLL_MS = 10_000
const SETTLE_MS = 2000

/** Runs in the page: taps a kind of things, and gives the time until its list is painted. */
async function timeUntilPainted(kind: string) {
  const chips = [...document.querySelectorAll<HTMLElement>('[role="radio"]')]
  const start = performance.now()
  chips.find(({ textContent }) => textContent === kind)?.click()
  await new Promise(requestAnimationFrame)
  await new Promise((resolve) => setTimeout(resolve))
  return performance.now() - start
}

/** Anew: the app keeps what it has once loaded. */
async function openPanel(page: Page) {
  await page.reload()
  await page.getByRole('tab', { name: 'Profile' }).tap()
  await page.getByRole('button', { name: /Staff Panel/ }).tap()
}

/** In the form for rewards, with so many things to give. */
async function tapThroughKinds(page: Page, count: number): Promise<number> {
  await openPanel(page)
  await page.getByPlaceholder('ID veya kullanıcı adı ara…').fill('can')
  await page.getByRole('button', { name: 'Ara', exact: true }).tap()
  await page.getByRole('button', { name: /^Can\b/ }).tap()
  await page.getByRole('button', { name: 'Ödül Ver', exact: true }).tap()
  await page.getByText(`Mağaza öğesi (${count})`).waitFor()
  await page.waitForTimeout(SETTLE_MS)
  const times: number[] = []
  for (let tap = 0; tap < TAPS; tap++) {
    await page.evaluate(timeUntilPainted, 'VIP')
    times.push(await page.evaluate(timeUntilPainted, 'Çerçeve'))
  }
  return median(times)
}

/** Somebody looks for one of ten thousand things to give away. */
async function rewards({ control, page }: Measured): Promise<Figures> {
  const frames = async (count: number) => {
    const items = Array.from({ length: count }, (_, i) => ({ _id: `frame-${i}`, name: `Frame ${i}`, type: 'frame' }))
    const body = JSON.stringify({ success: true, data: { items } })
    await control.press('Answer in place of a call', { call: 'GET /admin/store/items', times: 1, status: 200, body })
  }
  await frames(FEW)
  const few = await tapThroughKinds(page, FEW)
  await frames(THINGS)
  const many = await tapThroughKinds(page, THINGS)
  const lengths = await page.evaluate(scrollUpAndDown, { ms: SCROLL_MS, lowest: 150 })
  return {
    [`From the tap on a kind to its list of ${FEW}, in ms`]: [few],
    [`The same with ${THINGS}, in times as long`]: [many / few, 1.5],
    ...frameFigures(lengths, `Through ${THINGS} things`),
  }
}

/** Runs in the page: from now on, plays the last video in view every so often. */
function playOnTheWay(everyMs: number) {
  setInterval(() => {
    const videos = [...document.querySelectorAll<HTMLElement>('[aria-label="Videoyu oynat"]')]
    videos.findLast((video) => video.getBoundingClientRect().top < innerHeight)?.click()
  }, everyMs)
}

/** Somebody looks through the posts that wait, and into their videos. */
async function posts({ control, heap, page }: Measured): Promise<Figures> {
  await control.press('Somebody hands in something', { kind: 'post with a video', howMany: POSTS })
  await openPanel(page)
  await page.getByRole('tab', { name: /Onay$/ }).tap()
  await page.getByRole('button', { name: 'Videoyu oynat' }).first().waitFor()
  await page.waitForTimeout(SETTLE_MS)
  const mostPlayers = await watchPlayers(page)
  await page.evaluate(playOnTheWay, PLAY_EVERY_MS)
  // Ten thousand things lie behind it. Clearing them away would cost a frame of this.
  await heap()
  const lengths = await page.evaluate(scrollUpAndDown, SCROLL_MS)
  const players = await mostPlayers()
  if (players === 0) throw new Error('No video has played.')
  return { ...frameFigures(lengths, `Through ${POSTS} posts with a video`), 'Players at once': [players, 1] }
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { page } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  await signIn(page, 'emre')
  report([{ ...(await rewards(measured)), ...(await posts(measured)) }])
})
