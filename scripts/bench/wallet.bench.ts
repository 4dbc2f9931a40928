import { buildWeb } from '../buildWeb'
import { type Figures, frameFigures, report } from './figures'
import { type Measured, measure, scrollUpAndDown } from './measure'
import { framesUntil } from './risingFigure'
import { signInAyse } from './signInAyse'

const PER_SECOND = 100
const SECONDS = 20
const TRANSACTIONS = 5000
const SCROLL_MS = 10_000
const SETTLE_MS = 2000

declare global {
  interface Window {
    /** How often the stored user was written. */
    userWrites: number
  }
}

/** The page where people buy coins, while each gift brings one. */
async function gifts({ page, control }: Measured): Promise<Figures> {
  await page.evaluate(() => {
    const { setItem } = Storage.prototype
    window.userWrites = 0
    Storage.prototype.setItem = function (key, value) {
      if (key === 'user') window.userWrites++
      setItem.call(this, key, value)
    }
  })
  // From 1,000 coins to 3,000: one less would still read "3.0K".
  const patienceMs = 2 * SECONDS * 1000
  const seen = page.getByText('1K', { exact: true }).evaluate(framesUntil, { last: '3K', patienceMs })
  const begun = Date.now()
  await control.press('Stream of gifts', { person: 'ayse', perSecond: PER_SECOND, seconds: SECONDS })
  const { frames, at } = await seen
  return {
    ...frameFigures(frames, `At ${PER_SECOND} new balances a second`, Number.POSITIVE_INFINITY),
    'Writes of the stored user in a second': [(await page.evaluate(() => window.userWrites)) / SECONDS, 20],
    'From the last gift to its number, in ms': [at - begun - SECONDS * 1000, 1000],
  }
}

async function history({ page, control }: Measured): Promise<Figures> {
  await control.press('Fill the history', { person: 'ayse', transactions: TRANSACTIONS })
  await page.getByRole('button', { name: 'History', exact: true }).tap()
  await page.getByText(`${TRANSACTIONS} transactions`).waitFor()
  await page.mouse.move(200, 600)
  const end = page.getByText('End of transactions')
  while ((await end.count()) === 0) await page.mouse.wheel(0, 20_000)
  // Back to where the measured way begins.
  await page.mouse.wheel(0, -1_000_000)
  await page.waitForTimeout(SETTLE_MS)
  return frameFigures(await page.evaluate(scrollUpAndDown, SCROLL_MS), `In a history of ${TRANSACTIONS} rows`)
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { page } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  await signInAyse(page)
  await page.reload()
  await page.getByRole('button', { name: 'Coins', exact: true }).tap()
  await page.getByText('₺42.99').or(page.getByText('$0.99')).waitFor()
  await page.waitForTimeout(SETTLE_MS)

  report([{ ...(await gifts(measured)), ...(await history(measured)) }])
})
