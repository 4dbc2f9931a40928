import { buildWeb } from '../buildWeb'
import { report } from './figures'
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
  return { dropped: (100 * dropped) / (drawn + dropped), busyShare, bytes: await heap() }
}

await measure(buildWeb(), '?gallery=people', async (measured) => {
  const first = await lookOnce(measured)
  let last = first
  let most = first.dropped
  for (let round = 1; round < ROUNDS; round++) {
    last = await lookOnce(measured)
    most = Math.max(most, last.dropped)
  }

  report([
    {
      // Without limits: this browser draws moving pictures by processor, so they tell of the machine.
      'Dropped of 100 frames, with 20 moving frames and names in view': [most],
      'Busy meanwhile, in %': [100 * last.busyShare],
      [`Memory after closing the list ${ROUNDS} times, in MB more than after once`]: [
        (last.bytes - first.bytes) / MB,
        5,
      ],
    },
  ])
})
