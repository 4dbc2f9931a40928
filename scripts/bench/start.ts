/*
 * Measures the first drawing in seven starts of one build, and prints the median together with the
 * compressed size of the first bundle.
 */
import { buildWeb } from '../buildWeb'
import { firstBundleBytes, firstDrawing, measure, median } from './measure'

const STARTS = 7

const web = buildWeb({ dev: false })
const times: number[] = []
for (let start = 0; start < STARTS; start++) {
  await measure(web, '', async ({ page }) => {
    times.push(await firstDrawing(page))
  })
}

console.log(`First bundle: ${Math.round(firstBundleBytes(web) / 1024)} KB compressed`)
console.log(`Splash after: ${Math.round(median(times))} ms (median of ${STARTS} starts)`)
