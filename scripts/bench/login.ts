/*
 * Prints the script time of an untouched login page over ten seconds, and how many animations run
 * at the end of them.
 */
import { buildWeb } from '../buildWeb'
import { type Measured, measure } from './measure'

const SETTLE_MS = 3000
const QUIET_MS = 10_000

async function scriptMs({ inspect }: Measured): Promise<number> {
  const { metrics } = await inspect.send('Performance.getMetrics')
  // From seconds to milliseconds: 0.012 becomes 12. NaN if the browser doesn't give the metric.
  return 1000 * (metrics.find(({ name }) => name === 'ScriptDuration')?.value ?? Number.NaN)
}

const countMoving = ({ page }: Measured) =>
  page.evaluate(() => document.getAnimations().filter(({ playState }) => playState === 'running').length)

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { page } = measured
  await page.getByRole('button', { name: 'Log In' }).waitFor()
  await page.waitForTimeout(SETTLE_MS)

  const before = await scriptMs(measured)
  await page.waitForTimeout(QUIET_MS)
  // The total counts from the page's start, so what loading took is subtracted.
  const spent = (await scriptMs(measured)) - before

  console.log(`Script time over ${QUIET_MS / 1000} quiet seconds: ${spent.toFixed(1)} ms`)
  console.log(`Lights that moved meanwhile: ${await countMoving(measured)}`)
})
