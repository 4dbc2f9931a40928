import { expect, test } from 'vitest'
import { press } from './steps'
import { walk } from './walk'

test('a game from the tab runs in the own room at once; the menu knows the games, and keeps its switches', () =>
  walk(['can'], async ({ can, control }) => {
    const race = can.frameLocator('iframe[src*="kano"]')
    await can.getByRole('tab', { name: 'Games' }).click()
    await press(can, 'Kano')
    await race.getByRole('button', { name: 'Take a paddle' }).waitFor()
    await race.locator('#close').click()
    await press(can, 'Close for everyone')

    await control.press('Casino games for somebody', { person: 'can', allowed: 'always' })
    await press(can, 'menu')
    await press(can, 'Effect and Sound')
    await can.getByRole('switch', { name: 'Gift Animations' }).click()
    await press(can, 'Back')
    await press(can, 'Fruit Slots')
    await can.frameLocator('iframe[src*="fruit-slots"]').getByRole('button', { name: 'SPIN' }).waitFor()

    await can.reload()
    await press(can, 'Create Room')
    await press(can, 'menu')
    await press(can, 'Effect and Sound')
    expect(await can.getByRole('switch', { name: 'Gift Animations' }).isChecked()).toBe(false)
  }))
