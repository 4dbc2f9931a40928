/*
 * Measures a coin dealer's wallet while sales stream in, then the scrolling of a long transfer
 * history. The transfers are made before the dealer signs in. The sales are measured first, as
 * their figure is on the wallet page and the history opens from there.
 */
import { buildWeb } from '../buildWeb'
import { loadAll } from './calls'
import { type Figures, frameFigures, report } from './figures'
import { type Measured, measure, scrollUpAndDown } from './measure'
import { figureCalled, risingFigure } from './risingFigure'
import { signIn } from './signInAyse'

const PER_SECOND = 10
const SECONDS = 20
const TRANSFERS = 5000
const SCROLL_MS = 10_000
const SETTLE_MS = 2000

/** A seller sells the dealer's coins. */
async function sales({ control, page }: Measured): Promise<Figures> {
  const figure = figureCalled(page, 'Transactions')
  await page.waitForTimeout(SETTLE_MS)
  // The target is built on this value, so it is read after the pause. It must be plain digits:
  // with 5000 before, 10 sales a second for 20 seconds end at "5200".
  const before = Number(await figure.innerText())
  return risingFigure(page, {
    what: `At ${PER_SECOND} sales a second`,
    begin: () => control.press('Stream of sales', { person: 'burak', perSecond: PER_SECOND, seconds: SECONDS }),
    seconds: SECONDS,
    figure,
    last: String(before + PER_SECOND * SECONDS),
    path: '/coindealer/dashboard',
  })
}

async function history({ page }: Measured): Promise<Figures> {
  await page.getByRole('button', { name: 'View Transfer History' }).tap()
  // Takes 5000 to 5999, which leaves room for the 200 sales made before.
  await page.getByText(/^Records: 5\d{3}$/).waitFor()
  await loadAll(page, 'transfer/history')
  return frameFigures(await page.evaluate(scrollUpAndDown, SCROLL_MS), `Through ${TRANSFERS} transfers`)
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, page } = measured
  await control.press('Many transfers', { person: 'burak', transfers: TRANSFERS })
  await page.setViewportSize({ width: 390, height: 844 })
  await signIn(page, 'burak')
  await page.reload()
  await page.getByRole('tab', { name: 'Profile' }).tap()
  await page.getByRole('button', { name: 'Creator Hub' }).tap()
  await page.getByText('My Wallet').waitFor()
  report([{ ...(await sales(measured)), ...(await history(measured)) }])
})
