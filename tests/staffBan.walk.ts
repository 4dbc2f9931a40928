import { test } from 'vitest'
import { press, readNotice } from './steps'
import { walk } from './walk'

test('a ban ends a visit in a room, and nobody comes back before it is lifted', () =>
  walk(['emre', 'can'], async ({ emre, can, control }) => {
    for (const page of [can, emre]) {
      await page.getByRole('tab', { name: 'Turkey' }).click()
      await press(page, 'On İki')
    }
    await press(can, 'Seat 12')
    await press(emre, /^Seat 12, Can/)
    await press(emre, /^Can.*Speaker/s)
    await press(emre, 'Moderator Actions')
    await press(emre, 'Ban User')
    await emre.getByRole('radio', { name: 'Insults and hate speech' }).click()
    await emre.getByRole('radio', { name: '7 days' }).click()
    // Whoever looks at the room in between goes on where they were.
    await press(emre, 'Close')
    await press(emre, 'Moderator Actions')
    await emre.getByRole('radio', { name: 'Swearing' }).click()

    // The ban stands; he doesn't learn of it. A colleague lifts it, and he presses again.
    await control.press('Carry out, but lose the answer', { call: 'POST /mod/users/:id/ban', answer: 'broken' })
    await press(emre, 'Ban')
    await can.getByText('Insults and hate speech').waitFor()
    await readNotice(emre, 'Error')
    await control.press('Lift bans', { person: 'can' })
    await press(emre, 'Ban')
    await readNotice(emre, 'User banned')
    await emre.getByRole('button', { name: 'Seat 12', exact: true }).waitFor()

    await press(can, 'OK')
    await press(can, 'Can')
    await can.getByText(/Reason: Insults and hate speech/).waitFor()
    await press(can, 'OK')
    await can.getByText('You are banned for 7 days').waitFor()
    await press(can, 'Logout')

    await press(emre, 'exit')
    await emre.getByText('Exit', { exact: true }).click()
    await emre.evaluate("go('StaffHub')")
    await emre.getByPlaceholder('ID veya kullanıcı adı ara…').fill('can')
    await press(emre, 'Ara')
    await press(emre, /ID: 1000002/)
    await press(emre, 'Banı Kaldır')
    await press(emre, 'Kaldır')
    await readNotice(emre, 'Ban kaldırıldı')
    await press(can, 'Can')
    await can.getByRole('tab', { name: 'Profile' }).waitFor()
  }))
