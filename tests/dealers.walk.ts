import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { press, readNotice, tapSoon } from './steps'
import { walk } from './walk'

async function findBuyer(page: Page, id: string) {
  await page.getByLabel('Player ID or Username').fill(id)
  await press(page, 'Search User')
}

async function sell(page: Page, question: string) {
  await press(page, 'Send Coins')
  await page.getByText(question).waitFor()
  await press(page, 'Yes, Continue')
}

test('a dealer makes up a PIN for the first sale, and whatever comes late, only who was named gets the coins', () =>
  walk(['burak', 'ayse'], async ({ burak, ayse, control }) => {
    const late = (call: string) =>
      control.press('Carry out, but lose the answer', { call, answer: 'late', lateByMs: 3000 })
    await ayse.getByRole('tab', { name: 'Profile' }).click()
    await ayse.getByText('1K', { exact: true }).waitFor()

    await burak.getByRole('tab', { name: 'Profile' }).click()
    await press(burak, 'Creator Hub')
    await press(burak, 'Transfer')

    // They think better of it while the app still asks about the PIN.
    await findBuyer(burak, '1000002')
    await late('GET /coindealer/pin')
    await burak.getByLabel('Coins to Send').fill('500')
    const answered = burak.waitForResponse('**/coindealer/pin')
    await sell(burak, 'Send 500 coins to Can?')
    await press(burak, 'Back')
    await findBuyer(burak, '1000001')
    await answered
    // Only the name was wrong.
    await sell(burak, 'Send 500 coins to Ayşe?')

    // The sale goes out once the PIN is stored: until then nobody can leave as if it were called off.
    await late('PUT /coindealer/pin')
    await burak.getByLabel('Create Transfer PIN').focus()
    // In one go, without a look at the screen.
    await burak.keyboard.type('482913482913')
    await burak.keyboard.press('Escape')
    await burak.waitForTimeout(1000)
    expect(await burak.getByLabel('Enter PIN Again').count()).toBe(1)
    await readNotice(burak, '500 coins sent to Ayşe')
    await burak.getByText('249.5K', { exact: true }).last().waitFor()
    await ayse.getByText('1.5K', { exact: true }).waitFor()

    // A seller's limit is still being typed while the app looks for them.
    await press(burak, 'Add')
    await burak.getByLabel('Seller’s Player ID').fill('1000002')
    await late('POST /coindealer/transfer/search-user')
    await press(burak, 'Add')
    await burak.getByLabel('Daily selling limit').fill('700')
    await burak.getByText('Are you sure?').waitFor()
    await press(burak, 'Add')
    await burak.getByText(/^Today: 0 \/ 700/).waitFor()

    // What pays appears where people have tapped to get there.
    await control.press('Send a dealer beans', { person: 'burak', beans: 20 })
    await press(burak, 'Buy Coins')
    await burak.getByRole('radio', { name: /Starter/ }).click()
    await press(burak, /^Continue/)
    await burak.getByRole('radio', { name: /Pay with Beans/ }).click()
    const secondTap = tapSoon(burak, '[aria-label^="Confirm & Pay"]')
    await press(burak, /^Continue/)
    expect(await secondTap).toBe(false)
  }))
