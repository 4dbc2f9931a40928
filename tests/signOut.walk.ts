import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { createRoom, openChat, press, readNotice } from './steps'
import { walk } from './walk'

const openSecurity = async (page: Page) => {
  await page.getByRole('tab', { name: 'Profile' }).click()
  await press(page, 'Settings')
  await press(page, 'Account & Security')
}

async function askForDeletion(page: Page) {
  await press(page, 'Delete account')
  await page.getByPlaceholder('Enter your username').fill('can')
  await page.getByPlaceholder('Reason for deleting account *').fill('Too many rooms')
  await press(page, 'Submit Request')
  await readNotice(page, 'Your account deletion request has been submitted and is pending admin review.')
}

/** What the staff's page does when it is opened, and with each "yes". */
const approveAll = `call('GET /admin/user-requests', { page: 1, limit: 20, status: 'pending' }).then(({ requests }) =>
    Promise.all(requests.map(({ _id, type }) =>
      call('POST /admin/user-requests/:id/:action', { id: _id, action: 'approve' }, {}).then(() => type))))`

test('somebody asks to be deleted, changes their mind and signs out; the next person meets nothing of it', () =>
  walk(['can', 'emre'], async ({ can, emre, control }) => {
    await press(can, 'Create Room')
    await can.getByRole('button', { name: 'exit' }).waitFor()
    await can.evaluate('room.minimizeRoom()')
    const bubble = can.getByRole('button', { name: 'Return to room' })
    await bubble.waitFor()

    await openSecurity(can)
    await control.press('Carry out, but lose the answer', {
      call: 'POST /auth/requests/account-delete',
      answer: 'broken',
    })
    await askForDeletion(can)
    await press(can, 'Cancel Request')
    await press(can, 'Yes, Cancel')
    await readNotice(can, 'Your deletion request has been cancelled.')
    // The same words, and yet no repeat of the lost one.
    await askForDeletion(can)
    await can.getByRole('button', { name: 'Cancel Request' }).waitFor()
    expect(await emre.evaluate(approveAll)).toContain('account_delete')

    await can.getByText('Account deletion in 7 days').waitFor()
    // The answer comes when somebody else is signed in.
    let answer = () => {}
    const held = new Promise<void>((resolve) => {
      answer = resolve
    })
    await can.route('**/auth/requests/*/cancel', async (route) => {
      const response = await route.fetch()
      await held
      await route.fulfill({ response })
    })
    await press(can, 'Request Cancellation')
    await press(can, 'Yes, Request')
    await press(can, 'Back')
    await press(can, 'Log Out')
    await press(can.getByRole('dialog', { name: 'Logout' }), 'Log Out')

    await press(can, 'Ayse')
    await openSecurity(can)
    const answered = can.waitForResponse('**/auth/requests/*/cancel')
    answer()
    await answered
    expect(await emre.evaluate(approveAll)).toContain('cancel_account_delete')
    // A notice would lie above these buttons.
    await press(can, 'Back')
    await press(can, 'Account & Security')
    await can.getByRole('button', { name: 'Delete account' }).waitFor()
    expect([await bubble.count(), await can.getByText('Account deletion in').count()]).toEqual([0, 0])
  }))

test('whoever signs in over a session finds nothing of it, in no window of the browser', () =>
  walk([], async ({ open }) => {
    const chat = await open('')
    await press(chat, 'Ayse')
    await openChat(chat, /Can/)
    const message = chat.getByPlaceholder('Type a message...')
    await message.fill('Nobody else may')

    const page = await open('')
    await page.getByRole('tab', { name: 'Profile' }).waitFor()
    await createRoom(page, 'Only mine')
    await page.evaluate('room.minimizeRoom()')
    const openSupport = () => page.evaluate("go('SupportChat')")
    const trouble = page.getByPlaceholder('Type your message…')
    await openSupport()
    await trouble.fill('My coins are missing')
    const bubble = page.getByRole('button', { name: 'Return to room' })
    await bubble.waitFor()

    await page.evaluate("go('Login')")
    await press(page, 'Can')
    await page.getByRole('tab', { name: 'Profile' }).waitFor()
    await openSupport()
    expect([await trouble.inputValue(), await bubble.count()]).toEqual(['', 0])

    await message.waitFor({ state: 'detached' })
    await chat.getByRole('tab', { name: 'Profile' }).click()
    await chat.getByText('Can', { exact: true }).waitFor()
  }))

test('two windows share a session: no form of a newcomer changes the next person, and both tell why it has ended', () =>
  walk([], async ({ open }) => {
    const form = await open('')
    const chooser = form.waitForEvent('popup')
    await press(form, 'Google')
    const other = await open('')
    await other.getByRole('button', { name: 'Ayse' }).waitFor()
    const asya = (await chooser).getByRole('button', { name: 'Asya Polat' })
    // The window closes with the press, which nobody can wait for there.
    await asya.evaluate((button: HTMLElement) => void setTimeout(() => button.click()))
    await form.getByPlaceholder('Choose a nickname').waitFor()

    await press(other, 'Ayse')
    for (const page of [other, form]) await page.getByRole('tab', { name: 'Profile' }).waitFor()

    await open('?as=ayse')
    for (const page of [form, other]) await page.getByText('Signed in on another device', { exact: true }).waitFor()
  }))
