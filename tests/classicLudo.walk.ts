import { expect, test } from 'vitest'
import { createRoom, enterRoom, press } from './steps'
import { walk } from './walk'

test("two play at a room's classic table, and the winner reads what it has brought", () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    await createRoom(ayse, 'Ludo night')
    await enterRoom(can, 'Ludo night')
    await can.getByRole('button', { name: 'exit' }).waitFor()

    // The room's owner starts what a guest has opened.
    await control.press('At the classic table', { person: 'can', fee: 100 })
    await ayse.getByText('Classic · 4 players · 100 coins').waitFor()
    expect(await ayse.getByRole('button', { name: 'Start' }).isDisabled()).toBe(true)
    await press(ayse, 'Join')
    await press(ayse, 'Start')

    const board = can.frameLocator('iframe[src*="newludo"]')
    await board.getByRole('button', { name: 'Roll the die' }).waitFor()
    // The room's buttons work below the game. The result waits for the end of what somebody writes there.
    await press(ayse, 'chat')
    await ayse.getByPlaceholder('Type a message...').fill('You were lucky')
    await control.press('Position on the board', { person: 'can', position: 'last step home' })
    await board.locator('#roll:enabled').press('Enter')
    await can.getByText('+180 coins').waitFor()
    expect(await ayse.getByRole('dialog').count()).toBe(0)
    await ayse.keyboard.press('Escape')
    await ayse.getByText('You lost').waitFor()

    await press(ayse, 'Close table')
    await press(can, 'Back')
    for (const page of [ayse, can]) await page.locator('iframe[src*="newludo"]').waitFor({ state: 'detached' })
  }))
