/*
 * Measures the list of a thousand people in a room: how smoothly it scrolls, how quickly its
 * search takes letters, and how much memory opened cards leave behind. Scrolling and typing happen
 * under a stream of forty events a second. The stream is stopped before the cards, which are
 * opened by their place in the list.
 */
import type { Page } from 'playwright-core'
import { buildWeb } from '../buildWeb'
import { frameFigures, report } from './figures'
import { type Measured, measure, scrollUpAndDown } from './measure'
import { signInAyse } from './signInAyse'

const ROOM = 'Otuz'
const PEOPLE = 1000
/** Ten people come or go, thirty microphones change. */
const PER_SECOND = 40
const SCROLL_MS = 10_000
const CARDS = 200
const FIRST_CARDS = 10
const ROW_HEIGHT = 60
const MB = 1024 * 1024

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })

/** The longest time from a key to the painted letter, as the browser itself counts it. */
async function typing({ page }: Measured): Promise<number> {
  // The browser leaves out events shorter than 16 ms, so a result of 0 means that no letter took
  // longer than that.
  await page.evaluate(`
    window.slowest = 0
    new PerformanceObserver((list) => {
      for (const { duration } of list.getEntries()) window.slowest = Math.max(window.slowest, duration)
    }).observe({ type: 'event', durationThreshold: 16 })`)
  await button(page, 'Search users').click()
  const field = page.getByRole('dialog').getByRole('textbox')
  await field.waitFor()
  // The click that opened the search is an event too. The maximum starts again here, so that only
  // what follows the opening counts.
  await page.evaluate('window.slowest = 0')
  for (const name of ['sude', 'baris', 'elif']) {
    await field.pressSequentially(name, { delay: 150 })
    await field.fill('')
  }
  await button(page, 'Search users').click()
  return page.evaluate<number>('window.slowest')
}

/** Opens the card of whoever stands at this place of the list, and goes back to it. */
async function openCard(page: Page, place: number) {
  // Looks for boxes in the dialog that are taller than 200 pixels and hide more than 400 pixels of
  // content, and scrolls the last of them. Place 3 gives a top of 180, place 200 one of 12,000.
  await page.evaluate((top) => {
    const lists = [...document.querySelectorAll('[role=dialog] div')].filter(
      ({ scrollHeight, clientHeight }) => clientHeight > 200 && scrollHeight > clientHeight + 400,
    )
    lists.at(-1)?.scrollTo({ top })
  }, place * ROW_HEIGHT)
  await page.waitForTimeout(50)
  // The click always lands on the same point of the screen. As each place scrolls one row further,
  // another person lies under it each time.
  await page.mouse.click(150, 500)
  await page.getByRole('dialog').getByText(/^ID/).waitFor()
  await page.keyboard.press('Escape')
  // The list must be back before the next call, which scrolls it.
  await page.getByText('people online').waitFor()
  await page.waitForTimeout(300)
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { page, control, heap } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  await signInAyse(page)
  await control.press('Fill a room', { room: ROOM, people: PEOPLE })
  await page.reload()
  await button(page, new RegExp(`^${ROOM},`)).click()
  await button(page, /^Listeners/).click()
  await page.getByText('people online').waitFor()

  await control.press('Stream of events', { room: ROOM, perSecond: PER_SECOND, of: 'people' })
  await page.waitForTimeout(1000)
  const frames = await page.evaluate(scrollUpAndDown, SCROLL_MS)
  const slowest = await typing(measured)
  await control.press('Stream of events', { room: ROOM, perSecond: 0 })

  let first = 0
  for (let card = 1; card <= CARDS; card++) {
    await openCard(page, card)
    // The base is taken after ten cards, so that what the first ones load once does not count as
    // growth.
    if (card === FIRST_CARDS) first = await heap()
  }
  report([
    {
      ...frameFigures(frames, `List of ${PEOPLE} people`),
      'The slowest letter in its search, in ms': [slowest, 100],
      [`Memory after ${CARDS} cards, in MB above ${FIRST_CARDS} cards`]: [((await heap()) - first) / MB, 5],
    },
  ])
})
