/*
 * Tells how much script the login page runs when nobody touches it, and whether its lights keep
 * moving.
 */
import { buildWeb } from '../buildWeb'
import { report } from './figures'
import { countAnimations, type Measured, measure } from './measure'

const SETTLE_MS = 3000
const QUIET_MS = 10_000
const LIGHTS = 2

async function scriptMs({ inspect }: Measured): Promise<number> {
  const { metrics } = await inspect.send('Performance.getMetrics')
  // The browser gives seconds. Without the metric the figure becomes NaN, not a 0 that would look
  // like a quiet page.
  return 1000 * (metrics.find(({ name }) => name === 'ScriptDuration')?.value ?? Number.NaN)
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { page } = measured
  await page.getByRole('button', { name: 'Log In' }).waitFor()
  await page.waitForTimeout(SETTLE_MS)

  const before = await scriptMs(measured)
  await page.waitForTimeout(QUIET_MS)
  // The metric only grows, so loading is taken off by subtracting.
  const spent = (await scriptMs(measured)) - before

  report([
    {
      [`Script time over ${QUIET_MS / 1000} quiet seconds, in ms`]: [spent, 50],
      'Lights that stood still meanwhile': [LIGHTS - (await countAnimations(page)), 0],
    },
  ])
})
