import { test } from 'vitest'
import { press } from './steps'
import { walk } from './walk'

test('coins whose answer got lost are there once', () =>
  walk(['can'], async ({ can, control }) => {
    const purchase = 'POST /mall/coins/purchase'
    await control.press('Carry out, but lose the answer', { call: purchase, answer: 'broken' })
    await press(can, 'Coins')
    await press(can, /₺42.99/)
    await press(can, 'Pay')
    await can.getByText('Your payment was received; coins will be added shortly.').waitFor()
    await press(can, 'OK')
    await press(can, 'Back')

    // The store forgets a purchase only when its coins have come.
    const settled = can.waitForResponse(/store\/settle/)
    await press(can, 'Coins')
    await settled
    await can.getByText('2.1K', { exact: true }).waitFor()
  }))
