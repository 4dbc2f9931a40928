import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { called } from './steps'
import { walk } from './walk'

test('what comes by itself takes nobody’s press: pouches open although the battle ends meanwhile, and above its end', () =>
  walk(['can'], async ({ can, control }) => {
    const room = 'Sekiz'
    await can.getByRole('tab', { name: 'Turkey' }).click()
    await can.getByRole('button', { name: called(room) }).click()
    await control.press('Start a battle', { room })
    for (const person of ['emre', 'mert']) await control.press('Send a pouch', { person, room, opensIn: 0 })
    const pouch = can.getByRole('button', { name: 'Lucky Bag' })
    // By key: it moves all the time.
    await pouch.press('Enter')
    const grab = can.getByRole('button', { name: 'Open', exact: true })
    await grab.waitFor()

    await control.press('End the battle', { room, winner: 'red' })
    await can.getByText('Team Battle ended! Red Team wins!').waitFor()
    await grab.click()
    await can.getByText('Congratulations!').waitFor()
    await can.getByRole('button', { name: 'OK' }).click()
    // It has waited.
    await can.getByText('WINNER', { exact: true }).waitFor()
    await tapInPlace(pouch)
    await grab.click()
    await can.getByText('Congratulations!').waitFor()
  }))

/** Like a finger, on whatever lies there. A click would wait until it rests, and come too late for where it has been. */
const tapInPlace = (moving: Locator) =>
  moving.evaluate((button) => {
    const { x, y, width, height } = button.getBoundingClientRect()
    const uppermost = document.elementFromPoint(x + width / 2, y + height / 2)
    if (uppermost instanceof HTMLElement) uppermost.click()
  })

test('a rocket’s reward waits for what somebody else has paid for meanwhile', () =>
  walk(['can'], async ({ can, control }) => {
    const room = 'Sekiz'
    await can.getByRole('tab', { name: 'Turkey' }).click()
    await can.getByRole('button', { name: called(room) }).click()
    await can.getByRole('button', { name: 'exit' }).waitFor()
    // The first launches the rocket. The second has to wait for its film.
    for (const gift of ['Crown', 'Dragon'])
      await control.press('Give a gift', { person: 'emre', room, gift, to: 'mert' })
    await can.getByRole('button', { name: 'Claim Reward' }).waitFor()
    // Behind the card, one would begin by now.
    await can.waitForTimeout(1000)
    expect(await can.locator('iframe').count()).toBe(0)
  }))
