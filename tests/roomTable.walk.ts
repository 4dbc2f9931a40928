import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { createRoom, enterRoom, press } from './steps'
import { walk } from './walk'

const sit = (page: Page) => page.getByRole('button', { name: 'Sit', exact: true }).first().click()

test("at the room's table people sit down, pay, throw eggs, and read who has won", () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    await createRoom(ayse, 'Ludo night')
    await enterRoom(can, 'Ludo night')
    await can.getByRole('button', { name: 'exit' }).waitFor()
    await control.press('Game in a room', { room: 'Ludo night', game: 'Ludo' })

    // Whoever closes the table doesn't sit there any more.
    await sit(can)
    await press(can, 'Stand up')
    await sit(can)
    await ayse.getByRole('button', { name: 'Sit', exact: true }).nth(2).waitFor()
    await can.getByRole('button', { name: 'Close', exact: true }).last().click()
    await ayse.getByRole('button', { name: 'Sit', exact: true }).nth(3).waitFor()
    await press(can, 'back to game')

    // The answer knows nothing of what the host chooses meanwhile.
    await control.press('Carry out, but lose the answer', { call: 'l106r:sit', answer: 'late', lateByMs: 1000 })
    await sit(can)
    await ayse.getByRole('radio', { name: '500' }).click()
    await can.waitForTimeout(1500)
    expect(await can.getByRole('radio', { name: '500' }).isChecked()).toBe(true)
    await sit(ayse)
    // Their match fetches them from the room.
    await press(can, 'go to room')
    await press(ayse, 'Start')
    await press(can, 'Ayşe')
    await press(can, 'Egg x10, 90')
    await ayse.getByText('×10').waitFor()

    // His turn calls him back, and whoever has left the room finds the way to a match that they have paid for.
    const isHisTurn = () => control.press('Position on the board', { person: 'can', position: 'capture in reach' })
    await press(can, 'go to room')
    await isHisTurn()
    await can.getByText('Your turn', { exact: true }).click()
    await press(can, 'exit')
    await press(can, 'Exit')
    await can.getByRole('dialog', { name: 'Leave the game?' }).getByRole('button', { name: 'Leave' }).click()
    await can.getByRole('tab', { name: 'Games' }).click()
    await press(can, 'Yuvo Ludo')
    await press(can, 'You have a game in progress')
    await can.getByRole('button', { name: 'Settings' }).waitFor()

    // What the room plays next waits for the end of their match.
    await control.press('Game in a room', { room: 'Ludo night', game: 'Kano' })
    await control.press('End the game', { person: 'can' })
    for (const page of [ayse, can]) {
      await page.getByText('+900').waitFor()
      await page.getByText('Room owner commission: 100').waitFor()
      await press(page, 'OK')
      await page.locator('iframe[src*="kano"]').waitFor()
    }
    await press(can, 'exit')
    await press(can, 'Exit')
    await can.getByText('You have a game in progress').waitFor({ state: 'detached' })
  }))
