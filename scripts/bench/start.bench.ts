/*
 * Starts the web build seven times, each in its own call of `measure`, and reports the bundle's
 * size and the time to the first drawing.
 */
import { buildWeb } from '../buildWeb'
import { type Figures, report } from './figures'
import { firstBundleBytes, firstDrawing, measure } from './measure'

const STARTS = 7

const web = buildWeb({ dev: false })
const runs: Figures[] = []
for (let start = 0; start < STARTS; start++) {
  await measure(web, '', async ({ page }) => {
    runs.push({
      'First bundle, in compressed KB': [firstBundleBytes(web) / 1024, 607],
      'From the address to the splash, in ms': [await firstDrawing(page), 1000],
    })
  })
}

report(runs)
