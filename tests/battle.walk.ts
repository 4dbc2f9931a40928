import { test } from 'vitest'
import { createRoom, enterRoom } from './steps'
import { walk } from './walk'

test('a team battle: its host sets it up, a gift moves the points for everybody, and the best two are celebrated', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    const room = 'Bahçe'
    await createRoom(ayse, room)
    await enterRoom(can, room)
    await control.press('In a room', { room, person: 'elif', way: 'sit', seat: 2 })

    await ayse.getByRole('button', { name: 'host options' }).click()
    await ayse.getByRole('button', { name: 'Team Battle' }).click()
    await ayse.getByRole('button', { name: 'Start Battle' }).click()
    await can.getByText('Battle Preparing').waitFor()
    await ayse.getByText('Your Team').waitFor({ state: 'detached' })
    // By key: it beats, and a walk clicks only on what stands still.
    await ayse.getByRole('button', { name: 'Start Battle' }).press('Enter')
    await can.getByText('Team Battle has started! Red team vs Blue team.').waitFor()

    await control.press('Give a gift', { room, person: 'can', gift: 'Rose', quantity: 3, to: 'elif' })
    for (const page of [ayse, can]) await page.getByRole('group', { name: 'Red' }).getByText('30').waitFor()
    await control.press('Move the clock', { minutes: 5 })
    // At the same time: it soon goes by itself.
    await Promise.all([ayse, can].map((page) => page.getByText('WINNER', { exact: true }).waitFor()))
    await can.getByText('Team Battle ended! Red Team wins!').waitFor()
  }))
