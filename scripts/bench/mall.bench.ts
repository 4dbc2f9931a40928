/*
 * Measures the mall and the VIP levels: how soon a known tab shows its cards, how smoothly 300
 * frames scroll, what previews leave in memory and how smoothly swipes run. `tabs` needs the
 * server's own items, so it comes before the store's answer is replaced by `manyFrames`.
 * `scrolling` and `previews` share that long list, and `swipes` leaves the mall for good, so it is
 * last. Functions given to `page.evaluate` run in the page and can't use the constants here.
 */
import { sampleItems } from '../../server/mall/sampleItems'
import { buildWeb } from '../buildWeb'
import { type Figures, frameFigures, report } from './figures'
import { type Measured, measure, scrollUpAndDown } from './measure'
import { signInAyse } from './signInAyse'

const FRAMES = 300
const SCROLL_MS = 10_000
const SWIPES = 20
const STILL_MS = 1200
const PREVIEWS = 50
const FIRST_PREVIEWS = 10
const LOOK_MS = 300
const SETTLE_MS = 2000
const MB = 1024 * 1024

declare global {
  interface Window {
    isSwiped: boolean
  }
}

/** Each has a picture and a film of its own, as far as the page knows. */
function manyFrames() {
  const samples = sampleItems().filter(({ type }) => type === 'frame')
  return Array.from({ length: FRAMES }, (_, i) => {
    // Number 7 turns `a.png` into `a.png?n=7`, and `a.png?v=2` into `a.png?v=2&n=7`, so the
    // browser can't take one download for several cards. An item without an address stays without
    // one.
    const own = (address?: string) => address && `${address}${address.includes('?') ? '&' : '?'}n=${i}`
    const { imageUrl, animationUrl, ...frame } = samples[i % samples.length] ?? {}
    return { ...frame, _id: `frame-${i}`, name: `Frame ${i}`, imageUrl: own(imageUrl), animationUrl: own(animationUrl) }
  })
}

/** Runs in the page: taps a tab, and counts the frames until its first card is there. */
async function framesUntilCard({ tab, card }: { tab: string; card: string }) {
  document.querySelector<HTMLElement>(`[role="tab"][aria-label="${tab}"]`)?.click()
  let frames = 0
  // A frame passes before the first look, so 1 is the best there can be. If the card never comes,
  // it ends at 1000.
  do {
    await new Promise(requestAnimationFrame)
    frames++
  } while (!document.querySelector(`[role="group"][aria-label="${card}"]`) && frames < 1000)
  return frames
}

async function tabs({ page }: Measured): Promise<Figures> {
  // Frames is opened once and left for Cars, so that the measured tap goes back to a tab already
  // seen.
  await page.getByRole('tab', { name: 'Frames' }).tap()
  await page.getByRole('group', { name: 'Golden Laurel' }).waitFor()
  await page.getByRole('tab', { name: 'Cars' }).tap()
  await page.getByRole('group', { name: 'Bicycle' }).waitFor()
  await page.waitForTimeout(SETTLE_MS)
  const frames = await page.evaluate(framesUntilCard, { tab: 'Frames', card: 'Golden Laurel' })
  return { 'Frames from the tap to the cards of a tab seen before': [frames, 1] }
}

async function scrolling({ page }: Measured): Promise<Figures> {
  // The wheel moves what lies under the pointer, so the pointer has to be over the list first.
  await page.mouse.move(200, 600)
  const last = page.getByRole('group', { name: `Frame ${FRAMES - 1}`, exact: true })
  // More cards may come as the list goes down, so one turn of the wheel needn't reach the end.
  while ((await last.count()) === 0) await page.mouse.wheel(0, 20_000)
  // Back to where the measured way begins.
  await page.mouse.wheel(0, -1_000_000)
  await page.waitForTimeout(SETTLE_MS)
  // The server reads its files when they are first asked for. That is not what is measured.
  await page.evaluate(scrollUpAndDown, SCROLL_MS / 2)
  // The way down and up takes 5 seconds, so both this run and the shorter one before it end at the
  // top, where `previews` looks for its first card.
  const lengths = await page.evaluate(scrollUpAndDown, SCROLL_MS)
  return frameFigures(lengths, `Through ${FRAMES} frames`)
}

async function previews({ heap, page }: Measured): Promise<Figures> {
  const heaps: number[] = []
  for (let seen = 1; seen <= PREVIEWS; seen++) {
    // Without `exact`, `Frame 1` would also find `Frame 10` and `Frame 100`.
    const card = page.getByRole('group', { name: `Frame ${seen - 1}`, exact: true })
    await card.getByRole('button', { name: 'Try Frame' }).click()
    await page.waitForTimeout(LOOK_MS)
    await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click()
    await page.getByRole('dialog').waitFor({ state: 'detached' })
    // Only previews 10 and 50 are followed by a reading; the first ten may fill what the page
    // keeps anyway.
    if (seen !== FIRST_PREVIEWS && seen !== PREVIEWS) continue
    // Both times with the same cards drawn: further down there are some above as well.
    await page.mouse.move(200, 600)
    await page.mouse.wheel(0, -1_000_000)
    await page.waitForTimeout(SETTLE_MS)
    heaps.push(await heap())
  }
  const [early = Number.NaN, late = Number.NaN] = heaps
  // 60 MB after the tenth and 63 MB after the last give 3, within 5.
  return { [`Memory after ${PREVIEWS} previews, in MB above that after the tenth`]: [(late - early) / MB, 5] }
}

/** Runs in the page. */
async function framesWhileSwiped() {
  const lengths: number[] = []
  let last = await new Promise<number>(requestAnimationFrame)
  // The flag is undefined at first, which counts as not swiped. `swipeAround` sets it from
  // outside.
  while (!window.isSwiped) {
    const now = await new Promise<number>(requestAnimationFrame)
    lengths.push(now - last)
    last = now
  }
  return lengths
}

/** From level to level, to the last one and back. */
async function swipeAround({ page }: Measured) {
  for (let swipe = 0; swipe < SWIPES; swipe++) {
    // Eight swipes make a round: four on, four back. Dragging to the left goes on to the next
    // level.
    const isForward = swipe % 8 < 4
    const [from, to] = isForward ? [300, 90] : [90, 300]
    await page.mouse.move(from, 250)
    await page.mouse.down()
    await page.mouse.move(to, 250, { steps: 10 })
    await page.mouse.up()
    // Swipe 0 leads to VIP2 and swipe 3 to VIP5; swipe 4 gives 8 - 4, so VIP4, and swipe 7 is back
    // at VIP1.
    const level = isForward ? (swipe % 8) + 2 : 8 - (swipe % 8)
    await page.getByRole('tab', { name: `VIP${level}`, selected: true }).waitFor()
    // Each is measured until the badge stands still.
    await page.waitForTimeout(STILL_MS)
  }
  // Ends the loop in `framesWhileSwiped`; without it the two promises in `swipes` would never both
  // be done.
  await page.evaluate(() => {
    window.isSwiped = true
  })
}

async function swipes(measured: Measured): Promise<Figures> {
  const { page } = measured
  await page.getByRole('button', { name: 'Back' }).tap()
  await page.getByRole('button', { name: 'VIP Center' }).tap()
  await page.getByRole('tab', { name: 'VIP1', selected: true }).waitFor()
  await page.waitForTimeout(SETTLE_MS)
  const [lengths] = await Promise.all([page.evaluate(framesWhileSwiped), swipeAround(measured)])
  return frameFigures(lengths, `${SWIPES} swipes through VIP levels`)
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, page } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  await signInAyse(page)
  await page.reload()
  await page.getByRole('tab', { name: 'Profile' }).tap()
  await page.getByRole('button', { name: 'Mall', exact: true }).tap()
  const seen = await tabs(measured)

  const body = JSON.stringify({ success: true, data: { items: manyFrames() } })
  await control.press('Answer in place of a call', { call: 'GET /mall/store', times: 1000, status: 200, body })
  // The open tab shows the samples. Going away and back brings the new answer, and `Frame 0`
  // proves that it came.
  await page.getByRole('tab', { name: 'Cars' }).tap()
  await page.getByRole('tab', { name: 'Frames' }).tap()
  await page.getByRole('group', { name: 'Frame 0', exact: true }).waitFor()
  await page.waitForTimeout(SETTLE_MS)
  report([{ ...seen, ...(await scrolling(measured)), ...(await previews(measured)), ...(await swipes(measured)) }])
})
