import { test } from 'vitest'
import { press, readNotice } from './steps'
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
    await press(can, 'History')
    await can.getByText(/^\+.*1,100$/).waitFor()
  }))

test('who pays later is told so, and gets the coins without looking for them', () =>
  walk(['can'], async ({ can, control }) => {
    await press(can, 'Coins')
    await press(can, /₺42.99/)
    await press(can, 'Pay later')
    await readNotice(can, "Your payment isn't complete yet. Your coins arrive as soon as it is.")

    await control.press('Move the clock', { minutes: 1 })
    const settled = can.waitForResponse(/store\/settle/)
    await can.goto(`${new URL('/?as=can', can.url())}`)
    await settled
    await press(can, 'Coins')
    await can.getByText('2.1K', { exact: true }).waitFor()
  }))
