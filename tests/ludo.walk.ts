import type { Page } from 'playwright-core'
import { test } from 'vitest'
import { press } from './steps'
import { walk } from './walk'

const atTable = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).waitFor()

async function chooseQuick(page: Page) {
  await page.getByRole('tab', { name: 'Games' }).click()
  await press(page, 'Yuvo Ludo')
  await page.getByRole('radio', { name: 'Quick' }).click()
  await page.getByRole('radio', { name: '1 vs 1' }).click()
}

test('two people meet at a table, and each pays once, whatever answer gets lost', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    const loseAnswer = () => control.press('Carry out, but lose the answer', { call: 'l106:match', answer: 'never' })
    await Promise.all([chooseQuick(ayse), chooseQuick(can)])

    // Who leaves before they know that they wait has their fee back.
    await loseAnswer()
    await press(can, 'Play')
    await can.getByText('900', { exact: true }).waitFor()
    await press(can, 'Back')
    await press(can, 'Yuvo Ludo')
    await can.getByText('1000', { exact: true }).first().waitFor()

    await loseAnswer()
    await press(can, 'Play')
    await press(ayse, 'Play')
    await Promise.all([atTable(can, 'Ayşe'), atTable(ayse, 'Can')])

    // A game that somebody has left waits in the lobby.
    await can.keyboard.press('Escape')
    await press(can, 'Leave')
    await can.getByText('900', { exact: true }).waitFor()
    await press(can, 'You have a game in progress')
    await atTable(can, 'Ayşe')

    await control.press('End the game', { person: 'can', theyWin: true })
    await press(ayse, 'Exit')
    await press(can, 'Play again')
    await can.getByText('1090', { exact: true }).waitFor()
    await can.getByRole('radio', { name: '1 vs 1', checked: true }).waitFor()
  }))
