import { test } from 'vitest'
import { createRoom, enterRoom, press } from './steps'
import { walk } from './walk'

test('a removed guest stays outside until the host lifts the lock, and the removal stays in the log', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    await createRoom(ayse, 'Bahçe')
    await enterRoom(can, 'Bahçe')

    // The finger is down when somebody else takes that seat: the menu closes, and they stay.
    const room = 'Bahçe'
    await control.press('In a room', { room, person: 'emre', way: 'sit', seat: 3 })
    await press(ayse, /^Seat 3, Emre/)
    await ayse.getByRole('button', { name: 'Remove from Seat' }).hover()
    await ayse.mouse.down()
    await control.press('In a room', { room, person: 'emre', way: 'leave' })
    await control.press('In a room', { room, person: 'elif', way: 'sit', seat: 3 })
    await ayse.getByRole('button', { name: 'Cancel' }).waitFor({ state: 'detached' })
    await ayse.mouse.up()
    await ayse.getByRole('button', { name: 'Seat 3, Elif' }).waitFor()
    await control.press('In a room', { room, person: 'elif', way: 'leave' })

    await press(ayse, 'Listeners, 2')
    await press(ayse, 'Can …')
    await press(ayse, 'Remove')
    await press(ayse.getByRole('dialog', { name: 'Remove from Room' }), 'Remove')
    await can.getByText('Removed from Room').waitFor()
    await press(can, 'OK')
    await press(can, 'Bahçe')
    await can.getByText('Cannot Join').waitFor()
    await press(can, 'OK')

    await press(ayse, 'host options')
    await press(ayse, 'Admin Logs')
    await press(ayse, 'Lift lock')
    await press(ayse.getByRole('dialog', { name: 'Let them back in' }), 'Lift lock')
    // Now it could be deleted.
    await ayse.getByRole('button', { name: 'Remove', exact: true }).waitFor()
    await press(can, 'Bahçe')
    await can.getByRole('button', { name: 'Listeners, 2' }).waitFor()
  }))
