import { test } from 'vitest'
import { walk } from './walk'

test('what comes by itself takes nobody’s press: a pouch opens although the battle has ended meanwhile', () =>
  walk(['can'], async ({ can, control }) => {
    const room = 'Sekiz'
    await can.getByRole('tab', { name: 'Turkey' }).click()
    await can.getByRole('button', { name: room, exact: true }).click()
    await control.press('Start a battle', { room })
    await control.press('Send a pouch', { person: 'emre', room, opensIn: 0 })
    // By key: it moves all the time.
    await can.getByRole('button', { name: 'Şanslı Kese' }).press('Enter')
    const grab = can.getByRole('button', { name: 'Aç', exact: true })
    await grab.waitFor()

    await control.press('End the battle', { room, winner: 'red' })
    await can.getByText('Team Battle ended! Red Team wins!').waitFor()
    await grab.click()
    await can.getByText('Tebrikler!').waitFor()
    await can.getByRole('button', { name: 'Tamam' }).click()
    // It has waited.
    await can.getByText('KAZANDI').waitFor()
  }))
