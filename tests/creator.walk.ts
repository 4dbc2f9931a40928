import { expect, test } from 'vitest'
import { noAnswer, press, readNotice } from './steps'
import { walk } from './walk'

test('somebody becomes a broadcaster, turns diamonds into beans, and pays them out once', () =>
  walk(['can'], async ({ can, control }) => {
    await control.press('Form of a role', { role: 'broadcaster', form: 'short' })
    await can.getByRole('tab', { name: 'Profile' }).click()
    await press(can, 'Become a Creator')
    await press(can, /^Broadcaster/)
    await can.getByPlaceholder('Stage name').fill('Can am Mikro')
    await press(can, 'Submit Application')
    await can.getByText('Please select an agency to join').waitFor()
    await can.getByPlaceholder(/^Search by agency/).fill('istanbul')
    await can.getByRole('radio', { name: /İSTANBUL SESLERİ/ }).click()
    // Without the list nobody knows which one was chosen: nothing goes out.
    await control.press('Answer in place of a call', { call: 'GET /agency/list' })
    await can.getByRole('tab', { name: 'My Applications' }).click()
    await can.getByRole('tab', { name: 'Roles' }).click()
    await can.getByText('Loading failed').waitFor()
    await press(can, 'Submit Application')
    await can.getByText('Please select an agency to join').waitFor()
    await press(can, 'Retry')
    await can.getByRole('radio', { name: /İSTANBUL SESLERİ/, checked: true }).waitFor()
    await press(can, 'Submit Application')
    await can.getByText(/Application Submitted!/).waitFor()
    await press(can, 'Back')
    await control.press('Decide an application', { person: 'can' })

    await control.press('Give or take', { person: 'can', coins: 0, diamonds: 100_000 })
    await press(can, /Diamonds/)
    await press(can, 'Convert to Beans')
    await can.getByText(/^Convert 💎 100,000 diamonds to approximately 8\.00 Beans/).waitFor()
    await press(can, 'Convert')
    await readNotice(can, 'Converted! 💎')
    await press(can, 'Back')

    await press(can, 'Creator Hub')
    await can.getByRole('tab', { name: 'Wallet' }).click()
    await press(can, 'Withdraw Funds')
    await press(can, /Transfer to Coindealer/)
    await press(can, /Burak/)
    await press(can, 'Send')
    // Whoever is at something else by the time it is paid stays there, with what is left.
    await control.press('Carry out, but lose the answer', {
      ...{ call: 'POST /economy/transfer/coindealer', answer: 'late', lateByMs: 3000 },
    })
    await can.getByPlaceholder('0.00').fill('3')
    await press(can, 'Send')
    await press(can.getByRole('dialog', { name: 'Confirm Transfer' }), 'Send')
    await press(can, 'Back')
    await press(can, 'Send')
    await can.getByPlaceholder('0.00').fill('2')
    await readNotice(can, 'Transfer Successful! 🎉')
    await can.getByText(/^Max: 5\.00/).waitFor()
    expect(await can.getByPlaceholder('0.00').inputValue()).toBe('2')
    await press(can, 'All')
    // It is paid, and the balance says so.
    await control.press('Carry out, but lose the answer', {
      call: 'POST /economy/transfer/coindealer',
      answer: 'broken',
    })
    await press(can, 'Send')
    await can.getByText(/^Transfer 5\.00 Beans .* Burak\?$/).waitFor()
    await press(can, 'Send')
    await readNotice(can, noAnswer)
    await can.getByText(noAnswer).waitFor({ state: 'detached' })
    await can.getByText(/^Max: 0\.00/).waitFor()
    await can.keyboard.press('Escape')
    await can.getByText('No withdrawable balance yet').waitFor()
    await can
      .getByText(/Via Coin Dealer · Burak/)
      .nth(1)
      .waitFor()
  }))
