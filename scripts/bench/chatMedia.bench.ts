/*
 * Measures a conversation full of media: how smoothly it scrolls, how many videos are loaded at
 * once, and what sending 30 photos leaves behind in memory and in local addresses. Scrolling comes
 * first and leaves the conversation open, which sending relies on.
 */
import { buildWeb } from '../buildWeb'
import { type Figures, frameFigures, report } from './figures'
import { type Measured, measure } from './measure'
import { signInAyse } from './signInAyse'

const OF_EACH = 100
const SCROLL_MS = 10_000
const PHOTOS = 30
const SETTLE_MS = 2000
const MB = 1024 * 1024

/**
 * Tells the compiler about the set that `watchAddresses` creates in the page.
 */
declare global {
  interface Window {
    /** Local addresses of files that nobody has let go of yet. */
    heldAddresses: Set<string>
  }
}

/** Runs in the page before the app does. As a text: the compiler marks functions by a helper that the page lacks. */
const watchAddresses = `
  window.heldAddresses = new Set()
  const { createObjectURL, revokeObjectURL } = URL
  URL.createObjectURL = (file) => {
    const address = createObjectURL.call(URL, file)
    window.heldAddresses.add(address)
    return address
  }
  URL.revokeObjectURL = (address) => {
    window.heldAddresses.delete(address)
    revokeObjectURL.call(URL, address)
  }`

/** Runs in the page: moves a conversation up as a quick finger does. */
async function scrollUp(box: Element, ms: number) {
  const frames: number[] = []
  let videos = 0
  let last = await new Promise<number>(requestAnimationFrame)
  const end = last + ms
  while (last < end) {
    // 2.4 pixels for each millisecond of the last frame: about 40 after 16.7 ms, 80 after 33 ms.
    // Slow frames thus do not slow the finger down. The first step is 0, as no frame has been
    // timed yet.
    box.scrollTop -= 2.4 * (frames.at(-1) ?? 0)
    const now = await new Promise<number>(requestAnimationFrame)
    videos = Math.max(videos, document.querySelectorAll('video').length)
    frames.push(now - last)
    last = now
  }
  return { frames, videos }
}

const thread = ({ page }: Measured) => page.getByRole('log')

async function openConversation({ page }: Measured) {
  await page.getByRole('tab', { name: 'Chat' }).tap()
  await page.getByRole('button', { name: /^Elif/ }).first().tap()
  await page.getByRole('log').getByRole('button').first().waitFor()
  await page.waitForTimeout(SETTLE_MS)
}

async function scrolling(measured: Measured): Promise<Figures> {
  await openConversation(measured)
  // The server draws its sample photos when they are first asked for. That is not what is measured.
  await thread(measured).evaluate(scrollUp, SCROLL_MS)
  // Starts the measured run with a new page and a newly opened conversation, not where the first
  // run stopped.
  await measured.page.reload()
  await openConversation(measured)
  const { frames, videos } = await thread(measured).evaluate(scrollUp, SCROLL_MS)
  return { ...frameFigures(frames, 'Up through photos, clips and videos'), 'Most videos loaded at once': [videos, 6] }
}

async function sendPhoto({ page }: Measured, photo: Buffer) {
  // The waiting begins before the tap and is awaited after it, or a chooser that opens quickly
  // would be missed. The same holds for `answer` below.
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: 'Send photos' }).tap()
  await (await chooser).setFiles({ name: 'photo.jpg', mimeType: 'image/jpeg', buffer: photo })
  const answer = page.waitForResponse(/upload\/images/)
  await page.getByRole('button', { name: 'Send', exact: true }).tap()
  if (!(await answer).ok()) throw new Error('The server refused a photo.')
  // The next one waits for the composer.
  await page.getByRole('button', { name: 'Record a voice message' }).waitFor()
}

async function sending(measured: Measured): Promise<Figures> {
  const { heap, page } = measured
  // One screenshot serves as the photo each time, so all uploads are equally large.
  const photo = await page.screenshot({ type: 'jpeg' })
  const heaps: number[] = []
  for (let sent = 1; sent <= PHOTOS; sent++) {
    await sendPhoto(measured, photo)
    // Memory is read after the third photo and after the last. What the first sends load once is
    // then already in the earlier reading, and the difference shows what 27 more photos add.
    if (sent !== 3 && sent !== PHOTOS) continue
    await page.waitForTimeout(SETTLE_MS)
    heaps.push(await heap())
  }
  // A missing reading becomes NaN, and so does the difference, instead of passing for a good
  // result.
  const [early = Number.NaN, late = Number.NaN] = heaps
  return {
    [`Local addresses still held after ${PHOTOS} sent photos`]: [
      await page.evaluate(() => window.heldAddresses.size),
      0,
    ],
    'Memory then, in MB above that after the third': [(late - early) / MB, 5],
  }
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, page } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  const of = 'photos, clips and videos'
  await control.press('Fill a conversation', { person: 'ayse', with: 'elif', count: 3 * OF_EACH, of })
  // Takes effect from the next load on, so it has to come before the reload. Each load starts with
  // an empty set; the count after sending therefore begins at the reload within `scrolling`.
  await page.addInitScript(watchAddresses)
  await signInAyse(page)
  await page.reload()
  report([{ ...(await scrolling(measured)), ...(await sending(measured)) }])
})
