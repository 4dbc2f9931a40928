/*
 * Opens and closes a gallery list six times and prints the lowest frame rate of all rounds, how
 * busy the last one was, and the memory gained since the first.
 */
import { buildWeb } from '../buildWeb'
import { type Measured, measure } from './measure'

const ROUNDS = 6
const MB = 1024 * 1024

/** Opens the list of 20 moving frames and names, and closes it again. */
async function lookOnce({ page, frames, busy, heap }: Measured) {
  const lastName = page.getByText('Emre 20').last()
  await page.getByRole('button', { name: '20 moving frames and names' }).click()
  await lastName.waitFor()
  const { drawn, dropped } = await frames(3000)
  const busyShare = await busy(3000)

  await page.keyboard.press('Escape')
  await lastName.waitFor({ state: 'detached' })
  // Of 180 frames due, 171 drawn and 9 dropped give 60 * 171 / 180 = 57 a second. The heap is read
  // after closing, so the open list isn't in it.
  return { rate: (60 * drawn) / (drawn + dropped), busyShare, bytes: await heap() }
}

await measure(buildWeb(), '?gallery=people', async (measured) => {
  const first = await lookOnce(measured)
  // What the first opening loads for good is in the baseline.
  let last = first
  let slowest = first.rate
  for (let round = 1; round < ROUNDS; round++) {
    last = await lookOnce(measured)
    slowest = Math.min(slowest, last.rate)
  }

  console.log(`20 moving frames and names in view: ${Math.round(slowest)} frames a second or more`)
  console.log(`Busy: ${Math.round(last.busyShare * 100)} % of the time`)
  console.log(`Memory after closing the list ${ROUNDS} times: ${((last.bytes - first.bytes) / MB).toFixed(1)} MB more`)
})
