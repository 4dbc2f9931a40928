import { test } from 'vitest'
import { createRoom, enterRoom, press } from './steps'
import { walk } from './walk'

test('a removed guest stays outside until the host lifts the lock, and the removal stays in the log', () =>
  walk(['ayse', 'can'], async ({ ayse, can }) => {
    await createRoom(ayse, 'Bahçe')
    await enterRoom(can, 'Bahçe')

    await press(ayse, 'Listeners, 2')
    await press(ayse, 'Can …')
    await press(ayse, 'Remove')
    await press(ayse, 'Remove')
    await can.getByText('Removed from Room').waitFor()
    await press(can, 'OK')
    await press(can, 'Bahçe')
    await can.getByText('Cannot Join').waitFor()
    await press(can, 'OK')

    await press(ayse, 'host options')
    await press(ayse, 'Admin Logs')
    await press(ayse, 'Lift lock')
    await press(ayse, 'Lift lock')
    // Now it could be deleted.
    await ayse.getByRole('button', { name: 'Remove', exact: true }).waitFor()
    await press(can, 'Bahçe')
    await can.getByRole('button', { name: 'Listeners, 2' }).waitFor()
  }))
