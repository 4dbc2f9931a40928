import { test } from 'vitest'
import { noAnswer, press, readNotice } from './steps'
import { walk } from './walk'

test('somebody is invited, joins, earns for the agency, and agrees on another contract', () =>
  walk(['zeynep', 'can'], async ({ zeynep, can, control }) => {
    await zeynep.getByRole('tab', { name: 'Profile' }).click()
    await press(zeynep, 'Creator Hub')
    await zeynep.getByRole('tab', { name: 'Members' }).click()
    await press(zeynep, 'Invite')
    await zeynep.getByLabel('Username or Player ID').fill(' 1000002 ')
    await press(zeynep, 'Search')
    await press(zeynep, 'Send Invitation →')
    await zeynep.getByText('Invite Can to become a broadcaster in your agency?').waitFor()
    // Her list of invitations tells that it is there.
    await control.press('Carry out, but lose the answer', {
      call: 'POST /agency-owner/invite-broadcaster',
      answer: 'broken',
    })
    await press(zeynep, 'Send')
    await press(zeynep, 'Done')

    await press(can, 'View')
    await press(can, /Yıldız Ajansı/)
    await can.getByRole('radio', { name: /Free Contract/ }).click()
    await press(can, 'Accept')
    await can.getByText(/^Join .* as a broadcaster\?$/).waitFor()
    // The invitation itself tells that it is accepted.
    await control.press('Carry out, but lose the answer', {
      call: 'PUT /agency/invitation/:id/respond',
      answer: 'broken',
    })
    await press(can, 'Accept')
    await readNotice(can, 'Accepted! 🎉')
    await control.press('Decide as staff', { person: 'can' })

    await control.press('Gifts to a broadcaster', { person: 'can', diamonds: 200 })
    await zeynep.getByRole('tab', { name: 'Commissions' }).click()
    await zeynep.getByRole('button', { name: /^Can 🎁 1 · 💎 200 \+0\.0010/ }).waitFor()

    await zeynep.getByRole('tab', { name: 'Members' }).click()
    // Who came last stands first.
    await zeynep.getByRole('button', { name: /^Can @Can/ }).waitFor()
    await zeynep.getByRole('button', { name: 'Request contract change' }).first().click()
    await zeynep.getByText(/^Send a request to change Can's contract to Bound\?/).waitFor()
    await press(zeynep, 'Submit')
    await readNotice(zeynep, 'Your request was sent to the broadcaster.')

    // Whoever is let in from the inbox no longer asks in the hub below it.
    await zeynep.getByText('3 pending requests').waitFor()
    await zeynep.evaluate("go('Notification')")
    await press(zeynep, /^A broadcaster wants to join you/)
    await press(zeynep, 'Accept')
    await readNotice(zeynep, 'The broadcaster joined your agency.')

    // Whoever wants to leave is known here alone, and stays until they have their answer.
    await press(zeynep, 'Delete All')
    await zeynep.getByText('Delete all notifications? This cannot be undone.').waitFor()
    await press(zeynep, 'Delete All')
    await zeynep.getByRole('button', { name: /^A broadcaster wants to join you/ }).waitFor({ state: 'detached' })
    const leaving = zeynep.getByRole('button', { name: /^Transfer Request Deniz/ })
    await leaving.click()
    await zeynep.getByLabel('Notes (optional)').fill('Please stay.')
    await press(zeynep, 'Reject')
    await zeynep.getByText('Reject Transfer?').waitFor()
    await press(zeynep, 'Reject')
    await readNotice(zeynep, 'The transfer request has been cancelled.')
    await leaving.click()
    await readNotice(zeynep, 'The transfer request has been cancelled.')

    await press(zeynep, 'Back')
    await zeynep.getByText('2 pending requests').waitFor()

    await can.goBack()
    await can.getByRole('tab', { name: 'Profile' }).click()
    await press(can, 'Creator Hub')
    await can.getByRole('tab', { name: 'Agency' }).click()
    // It is agreed on, though nobody says so. The page shows it, and no longer asks.
    await control.press('Carry out, but lose the answer', {
      call: 'POST /broadcaster/contract/respond',
      answer: 'broken',
    })
    await press(can, 'Accept')
    await readNotice(can, noAnswer)

    // The other side's open page shows the next wish.
    await press(can, 'Change contract')
    await press(can, 'Submit')
    await readNotice(can, 'Your request was sent to the agency owner.')
    await zeynep.getByText('3 pending requests').waitFor()
  }))
