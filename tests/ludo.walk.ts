import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { press } from './steps'
import { walk } from './walk'

async function seeAtTable(page: Page, name: string) {
  await page.getByRole('button', { name: 'Settings' }).waitFor()
  await page.getByText(name, { exact: true }).last().waitFor()
}

async function chooseQuick(page: Page) {
  await page.getByRole('tab', { name: 'Games' }).click()
  await press(page, 'Yuvo Ludo')
  await page.getByRole('radio', { name: 'Quick' }).click()
  await page.getByRole('radio', { name: '1 vs 1' }).click()
}

test('two people meet at a table, and each pays once, whatever answer gets lost', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    const loseAnswer = (call = 'l106:match') =>
      control.press('Carry out, but lose the answer', { call, answer: 'never' })
    // From then on, she reads who asks to be her friend.
    await ayse.getByRole('tab', { name: 'Feed' }).click()
    await ayse.getByRole('button', { name: 'Search' }).waitFor()
    await Promise.all([chooseQuick(ayse), chooseQuick(can)])

    // Who leaves before they know that they wait has their fee back.
    await loseAnswer()
    await press(can, 'Play')
    await can.getByText('900', { exact: true }).waitFor()
    await press(can, 'Back')
    await press(can, 'Yuvo Ludo')
    await can.getByText('900', { exact: true }).waitFor({ state: 'detached' })

    await loseAnswer()
    await press(can, 'Play')
    await press(ayse, 'Play')
    await Promise.all([seeAtTable(can, 'Ayşe'), seeAtTable(ayse, 'Can')])

    // Whatever comes by itself waits for the end of the game.
    await control.press('Reach out to somebody', { person: 'deniz', how: 'ask to be friends', whom: 'ayse' })
    const request = ayse.getByRole('dialog', { name: 'Friend Requests' })

    // What everybody sees fly needs no answer: the next thing may follow.
    await loseAnswer('l106:prank')
    for (const thing of ['Tomato, 20', 'Egg, 10']) {
      await press(can, 'Ayşe')
      await press(can, thing)
    }

    // A game that somebody has left waits in the lobby. Not every phone has a back key.
    await press(can, 'Settings')
    await press(can, 'Leave')
    await can.getByRole('dialog', { name: 'Leave the game?' }).getByRole('button', { name: 'Leave' }).click()
    await can.getByText('870', { exact: true }).waitFor()
    await loseAnswer('l106:enter')
    await press(can, 'You have a game in progress')
    await can.getByText('Loading game…').waitFor()
    await press(can, 'Exit')
    await press(can, 'You have a game in progress')
    await seeAtTable(can, 'Ayşe')

    expect(await request.count()).toBe(0)
    await control.press('End the game', { person: 'can', theyWin: true })
    await request.getByRole('button', { name: 'OK' }).click()
    await press(ayse, 'Exit')
    await press(can, 'Play again')
    await can.getByText('1060', { exact: true }).waitFor()
    await can.getByRole('radio', { name: '1 vs 1', checked: true }).waitFor()
  }))
