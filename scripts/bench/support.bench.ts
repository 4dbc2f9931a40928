/*
 * Measures the staff's support panel while a hundred chats change: first the list of chats, then
 * one open chat in which somebody types while new lines arrive. `watchLoads` stands around both
 * parts and tells how often the page asked the server, and how many requests overlapped. The list
 * comes first, because the second part opens a chat from it.
 */
import type { Page, Request } from 'playwright-core'
import { buildWeb } from '../buildWeb'
import { type Figures, report } from './figures'
import { type Measured, measure } from './measure'
import { signIn } from './signInAyse'
import { readUp, typeOn } from './thread'

const CHATS = { chats: 100, perSecond: 20, seconds: 30 }
const LONG = 300
const PER_SECOND = 5
const SETTLE_MS = 2000

/** Answers that the page asks for, until the function it gets is called: how many, and how many at the same time. */
function watchLoads(page: Page, address: RegExp) {
  const underWay = new Set<Request>()
  let [all, most] = [0, 0]
  const begun = (request: Request) => {
    if (!address.test(request.url())) return
    underWay.add(request)
    all += 1
    most = Math.max(most, underWay.size)
  }
  const over = (request: Request) => void underWay.delete(request)
  // Failed requests have to leave the set too, or they would count as under way for good and raise
  // `most`.
  page.on('request', begun).on('requestfinished', over).on('requestfailed', over)
  return () => {
    page.off('request', begun).off('requestfinished', over).off('requestfailed', over)
    // No request at all means that the address no longer fits or nothing was updated. Zero would
    // otherwise look like the best result.
    if (all === 0) throw new Error('The page has loaded nothing anew.')
    return { all, most }
  }
}

/** A hundred chats change without a pause, before the eyes of somebody who answers them. */
async function inList({ control, page }: Measured): Promise<Figures> {
  const loads = watchLoads(page, /support-chat\/sessions\?/)
  await control.press('Support chats that change', CHATS)
  await page.waitForTimeout(CHATS.seconds * 1000)
  const start = performance.now()
  await page
    .getByText(`${CHATS.perSecond * CHATS.seconds}`, { exact: true })
    .first()
    .waitFor()
  return {
    'Loads of the list at the same time': [loads().most, 1],
    'From the last change to the list that shows it, in ms': [performance.now() - start, 2000],
  }
}

/** One of them writes on, and so do the others. */
async function inChat({ control, page }: Measured): Promise<Figures> {
  const thread = page.getByRole('log')
  await thread.getByText(`${LONG}`, { exact: true }).waitFor()
  // Ten short of the 300 lines that are there, because `readUp` throws if it cannot reach its
  // count.
  await thread.evaluate(readUp, LONG - 10)
  await thread.evaluate((box) => box.scroll({ top: 0 }))
  await page.waitForTimeout(SETTLE_MS)

  const count = PER_SECOND * CHATS.seconds
  // The `$` keeps out the list, whose address goes on with a question mark.
  const loads = watchLoads(page, /support-chat\/sessions\/[^/]+$/)
  await control.press('Support chats that change', CHATS)
  await control.press('Numbered lines for support', { person: 'can', count, perSecond: PER_SECOND })
  const letters = await typeOn(page, CHATS.seconds)
  await page.waitForTimeout(SETTLE_MS)
  const { all, most } = loads()

  const { passed } = await thread.evaluate(readUp, count)
  // Each says when it was written.
  const inPlace = passed.filter((text, place) => text.slice(0, -'12:00'.length) === `${count - place}`).length
  return {
    ...letters,
    [`Of ${count} lines, lost, doubled or out of order`]: [count - inPlace, 0],
    'Loads of the chat at the same time': [most, 1],
    // A line is also read, which changes the chat once more.
    'Loads of the chat for each of its own changes': [all / (2 * count), 1.05],
  }
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, page } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  await signIn(page, 'elif')
  await page.reload()
  await page.getByRole('tab', { name: 'Profile' }).tap()
  await page.getByRole('button', { name: /Staff Panel/ }).tap()
  await page.getByRole('tab', { name: 'Açık' }).tap()
  const list = await inList(measured)

  await control.press('Numbered lines for support', { person: 'can', count: LONG, perSecond: 500 })
  await page.getByRole('button', { name: /^Can\b/ }).tap()
  await page.getByRole('button', { name: 'Üstlen' }).tap()
  report([{ ...list, ...(await inChat(measured)) }])
})
