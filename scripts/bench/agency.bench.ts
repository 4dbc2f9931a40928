/*
 * Measures an agency's pages with 1000 broadcasters and 5000 commissions: how smoothly two long
 * lists scroll, and how many API calls a stream of gifts causes. The control fills the server
 * first, then one signed-in page goes through the three measurements in turn. Each of them opens
 * its own tab and returns figures, which are reported together.
 */
import { buildWeb } from '../buildWeb'
import { loadAll, watchCalls } from './calls'
import { type Figures, frameFigures, report } from './figures'
import { type Measured, measure, scrollUpAndDown } from './measure'
import { figureCalled } from './risingFigure'
import { signIn } from './signInAyse'

const agency = 'Yıldız Ajansı'
const BROADCASTERS = 1000
const COMMISSIONS = 5000
const PER_SECOND = 50
const SECONDS = 20
const SCROLL_MS = 10_000
const SETTLE_MS = 2000

const choose = ({ page }: Measured, tab: string) => page.getByRole('tab', { name: tab }).last().tap()

async function members(measured: Measured): Promise<Figures> {
  const { page } = measured
  await choose(measured, 'Members')
  await page
    .getByRole('button', { name: /Report$/ })
    .first()
    .waitFor()
  await page.waitForTimeout(SETTLE_MS)
  return frameFigures(await page.evaluate(scrollUpAndDown, SCROLL_MS), `Through ${BROADCASTERS} members`)
}

async function commissions(measured: Measured): Promise<Figures> {
  const { page } = measured
  await choose(measured, 'Commissions')
  await choose(measured, 'All activity')
  // Loads the whole list and returns to its top, so that the scrolling measured next does not
  // include waiting for further entries.
  await loadAll(page, 'agency-owner/commissions')
  return frameFigures(await page.evaluate(scrollUpAndDown, SCROLL_MS), `Through ${COMMISSIONS} commissions`)
}

/** Nobody's phone asks for each of them. Whoever wants to know pulls the page. */
async function gifts(measured: Measured): Promise<Figures> {
  const { control, page } = measured
  const { mouse } = page
  await choose(measured, 'Dashboard')
  await page.waitForTimeout(SETTLE_MS)
  const figure = figureCalled(page, 'Transactions')
  // The starting point: the stream should add 50 × 20 = 1000 to it.
  const before = Number(await figure.innerText())
  const calls = watchCalls(page, '/api/')
  await control.press('Stream of commissions', { agency, perSecond: PER_SECOND, seconds: SECONDS })
  await page.waitForTimeout(SECONDS * 1000 + SETTLE_MS)
  // Copied before the page is pulled, because the pull makes calls of its own that must not count.
  const { count } = calls

  // A drag of 300 units downwards, in steps, pulls the page to refresh it.
  await mouse.move(200, 300)
  await mouse.down()
  await mouse.move(200, 600, { steps: 10 })
  await mouse.up()
  // Proves that the gifts did arrive: without them, no calls would mean nothing. If the sum is
  // never shown, this wait fails.
  await figure.filter({ hasText: String(before + PER_SECOND * SECONDS) }).waitFor()
  return { [`Calls because of ${PER_SECOND} gifts a second`]: [count, 0] }
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, page } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  await control.press('Many broadcasters', { agency, broadcasters: BROADCASTERS })
  await control.press('Many commissions', { agency, commissions: COMMISSIONS })
  await signIn(page, 'zeynep')
  await page.reload()
  await page.getByRole('tab', { name: 'Profile' }).tap()
  await page.getByRole('button', { name: 'Creator Hub' }).tap()
  await page.getByText('Agency Wallet').waitFor()
  // One after the other on the same page. The gifts come last, since their stream adds commissions
  // to the list measured before.
  report([{ ...(await members(measured)), ...(await commissions(measured)), ...(await gifts(measured)) }])
})
