import { expect, test } from 'vitest'
import { createRoom, enterRoom, press } from './steps'
import { walk } from './walk'

test("a room's game comes to everybody but those who play, keeps its place, and closes for all", () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    await createRoom(ayse, 'Race night')
    await enterRoom(can, 'Race night')
    await can.getByRole('button', { name: 'exit' }).waitFor()
    // Beside a game, nothing would tell what such a message costs: there it is an ordinary one.
    await press(can, 'chat')
    await press(can, 'Flying Message')
    await can.getByPlaceholder('Write a flying message…').press('Escape')

    // By key: it flies past, maybe between being found and being pressed. A slow browser has to catch the next one.
    const tryIt = async () => {
      await control.press('Win in a game', { person: 'selin', game: 'Fruit Slots' })
      await can.getByRole('button', { name: 'Give it a try >' }).press('Enter', { timeout: 10_000 })
      await can.locator('iframe[src*="fruit-slots"]').waitFor({ timeout: 10_000 })
      return true
    }
    await expect.poll(() => tryIt().catch(() => false)).toBe(true)
    const machine = can.frameLocator('iframe[src*="fruit-slots"]')
    await machine.getByRole('button', { name: 'SPIN' }).waitFor()

    // She browses meanwhile, and her room has no size. Later its header must not cover the game's own cross.
    await ayse.keyboard.press('Escape')
    await ayse.getByRole('button', { name: 'Return to room' }).waitFor()
    await control.press('Game in a room', { room: 'Race night', game: 'Kano' })
    const raceOf = (page: typeof can) => page.frameLocator('iframe[src*="kano"]')
    await machine.getByRole('button', { name: 'SPIN' }).waitFor()
    await can.getByRole('button', { name: 'Close', exact: true }).nth(1).click()

    await press(can, 'back to game')
    await raceOf(can).getByRole('button', { name: 'Take a paddle' }).click()
    await raceOf(can).getByRole('button', { name: 'Get out' }).waitFor()
    await press(ayse, 'Return to room')
    await raceOf(ayse).getByRole('button', { name: 'Take a paddle' }).waitFor()
    // A page that began anew would have lost this.
    await raceOf(can)
      .locator('body')
      .evaluate((body) => body.setAttribute('data-kept', 'yes'))
    // Whoever paddles must not press what comes by itself: it waits until the game is put away.
    await control.press('Call the family', { person: 'ayse', room: 'Gece Sohbeti' })
    await can.getByPlaceholder('Type a message...').fill('Who paddles with me?')
    await can.keyboard.press('Enter')
    await can.keyboard.type('Nobody?')
    await press(can, 'Send')
    for (const line of ['Who paddles with me?', 'Nobody?']) await ayse.getByText(line).waitFor()
    expect(await can.getByRole('dialog').count()).toBe(0)
    await press(can, 'go to room')
    await press(can, 'Stay')
    await press(can, 'back to game')
    expect(await raceOf(can).locator('body').getAttribute('data-kept')).toBe('yes')
    await can.keyboard.press('Escape')
    await can.getByRole('button', { name: 'back to game' }).waitFor()

    await raceOf(ayse).getByRole('button', { name: 'Take a paddle' }).click()
    await raceOf(ayse).locator('#close').click()
    await ayse.getByRole('button', { name: 'Close for everyone' }).waitFor()
    // The race begins while she reads, and with the next minute it is over.
    await control.press('Move the clock', { minutes: 1 })
    await raceOf(ayse).getByText('GO!').waitFor()
    await press(ayse, 'Only for me')
    await ayse.getByRole('dialog', { name: 'Leave the game' }).getByRole('button', { name: 'Cancel' }).click()
    await control.press('Move the clock', { minutes: 1 })
    await raceOf(ayse).getByRole('button', { name: 'Once more' }).waitFor()
    await raceOf(ayse).locator('#close').click()
    await press(ayse, 'Close for everyone')
    for (const page of [ayse, can]) {
      await page.locator('iframe[src*="kano"]').waitFor({ state: 'detached' })
      await expect.poll(() => page.getByRole('button', { name: 'back to game' }).count()).toBe(0)
    }
  }))
