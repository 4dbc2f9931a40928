import { test } from 'vitest'
import { createRoom, enterRoom, noAnswer } from './steps'
import { walk } from './walk'

test('a lucky pouch: Ayse pays once, though the answer gets lost, and both get their share', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    const room = 'Kese'
    await control.press('Give or take', { person: 'ayse', coins: 5000 })
    await createRoom(ayse, room)
    await enterRoom(can, room)
    await can.getByRole('button', { name: 'exit' }).waitFor()

    await control.press('Carry out, but lose the answer', { call: 'pouch:create', answer: 'never' })
    await ayse.getByRole('button', { name: 'menu' }).click()
    await ayse.getByRole('button', { name: 'Lucky Bag' }).click()
    await ayse.getByRole('radio', { name: '10', exact: true }).click()
    await ayse.getByRole('button', { name: '1,000 coins · 10 people → Send' }).click()
    await can.getByText('Sent a lucky bag').waitFor()
    await ayse.getByText(noAnswer).waitFor()
    await ayse.keyboard.press('Escape')
    await ayse.getByText('HOW MANY PEOPLE').waitFor({ state: 'detached' })

    // Whoever plays with the others gets a share, too.
    await control.press('Game in a room', { room, game: 'Ludo' })
    await can.getByRole('button', { name: 'Sit', exact: true }).first().waitFor()
    for (const page of [ayse, can]) {
      // By key, like the button on it: both move all the time.
      await page.getByRole('button', { name: 'Lucky Bag' }).press('Enter')
      await page.getByRole('button', { name: 'Open', exact: true }).press('Enter')
      await page.getByText('Congratulations!').waitFor()
      await page.getByRole('button', { name: 'OK' }).click()
    }
    // There was only one.
    await ayse.getByRole('button', { name: 'Lucky Bag' }).waitFor({ state: 'detached' })
  }))
