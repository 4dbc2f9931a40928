/*
 * Measures the creator's dashboard while gifts stream in, then the scrolling of a long list of
 * supporters. Both parts use the same signed-in page, and the gifts go first because their coin
 * figure is on the overview, which the second part leaves for another tab.
 */
import { buildWeb } from '../buildWeb'
import { loadAll } from './calls'
import { type Figures, frameFigures, report } from './figures'
import { type Measured, measure, scrollUpAndDown } from './measure'
import { figureCalled, risingFigure } from './risingFigure'
import { signIn } from './signInAyse'

const PER_SECOND = 100
const SECONDS = 20
const SUPPORTERS = 1000
const SCROLL_MS = 10_000
const SETTLE_MS = 2000

/** Each gift brings a coin, and a notice. */
const gifts = ({ control, page }: Measured): Promise<Figures> =>
  risingFigure(page, {
    what: `At ${PER_SECOND} notices a second`,
    // Passed as a function, so the stream does not start before risingFigure calls it. It sends
    // 100 gifts a second for 20 seconds, 2000 in all.
    begin: () => control.press('Stream of gifts', { person: 'deniz', perSecond: PER_SECOND, seconds: SECONDS }),
    seconds: SECONDS,
    figure: figureCalled(page, 'Yuvo Coins'),
    // From 1,000 coins to 3,000: one less would still read "3.0K".
    last: '3K',
    path: '/broadcaster/dashboard',
    longest: Number.POSITIVE_INFINITY,
  })

async function supporters({ control, page }: Measured): Promise<Figures> {
  await control.press('Supporters', { person: 'deniz', supporters: SUPPORTERS })
  await page.getByRole('tab', { name: 'Supporters' }).tap()
  // The total must be plain digits, so "1000" matches and "1,000" would not.
  await page.getByText(/^\d+ Supporters all-time$/).waitFor()
  // Everything is loaded first, so that the scrolling is not mixed with waiting for answers.
  await loadAll(page, 'broadcaster/supporters')
  return frameFigures(await page.evaluate(scrollUpAndDown, SCROLL_MS), `Through ${SUPPORTERS} supporters`)
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { page } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  await signIn(page, 'deniz')
  await page.reload()
  await page.getByRole('tab', { name: 'Profile' }).tap()
  await page.getByRole('button', { name: 'Creator Hub' }).tap()
  await page.getByText('Live Overview').waitFor()
  await page.waitForTimeout(SETTLE_MS)

  report([{ ...(await gifts(measured)), ...(await supporters(measured)) }])
})
