import { test } from 'vitest'
import { called } from './steps'
import { walk } from './walk'

/** All rockets begin anew at one o'clock UTC, day and night. */
const minutesLeft = () => 720 - ((Date.now() / 60_000 - 60) % 720)

test('a rocket waits for those who look elsewhere, and its reward comes once, though the answer gets lost', () =>
  walk(['can'], async ({ can, control }) => {
    const press = (name: string) => can.getByRole('button', { name: called(name) }).click()
    await control.press('Move the clock', { minutes: minutesLeft() < 3 ? 3 : 0 })
    await can.getByRole('tab', { name: 'Turkey' }).click()
    await press('On İki')
    await press('Rocket Blast 990/1K')
    await can.getByText('990 / 1,000').waitFor()
    await press('Close')

    // It never lies over the field.
    await press('chat')
    await can.getByRole('button', { name: /^Rocket/ }).waitFor({ state: 'detached' })
    await can.keyboard.press('Escape')

    await press('exit')
    await press('Minimize')
    await control.press('Fuel a rocket', { person: 'can', room: 'On İki', coins: 10 })
    await press('Return to room')

    const call = 'POST /voice/rooms/:roomId/rocket/claim'
    await control.press('Carry out, but lose the answer', { call, answer: 'broken' })
    await press('Claim Reward')
    await press('OK')
    await press('Claim Reward')
    await can.getByText('Congratulations!').waitFor()
    await press('OK')
    await press('Rocket Blast 0/2K')
  }))
