import { test } from 'vitest'
import { press, readNotice } from './steps'
import { walk } from './walk'

test('the staff see who waits, and answer what was asked in writing', () =>
  walk(['elif', 'can'], async ({ elif, can, control }) => {
    await elif.getByRole('tab', { name: 'Profile' }).click()
    await press(elif, /Staff Panel/)
    await elif.getByRole('tab', { name: 'Bekleyen (3)' }).waitFor()
    await control.press('Set waiting chats', { count: 4 })
    await elif.getByRole('tab', { name: 'Bekleyen (4)' }).waitFor()
    await elif
      .getByRole('button', { name: /Sırada/ })
      .nth(3)
      .waitFor()

    await can.evaluate("go('Support')")
    await elif.getByRole('tab', { name: 'Eski biletler' }).click()
    const ticket = elif.getByRole('button', { name: /Feedback.*Can · / })
    await ticket.click()
    await elif.getByPlaceholder('Yanıt yaz…').fill('Hemen bakıyorum')
    await press(elif, 'Send')
    await readNotice(elif, 'Yanıt gönderildi')
    await elif.getByPlaceholder('Yanıt yaz…').waitFor({ state: 'detached' })

    await elif.getByRole('tab', { name: 'Tümü' }).click()
    await ticket.click()
    await elif.getByText('Hemen bakıyorum').waitFor()
    await elif.getByRole('radio', { name: 'Çözüldü' }).click()
    await elif.getByRole('radio', { name: 'Çözüldü', checked: true }).waitFor()

    await press(can, /Feedback/)
    await can.getByText('RESOLVED').last().waitFor()
    await can.getByText('Elif (Admin)').last().waitFor()
  }))
