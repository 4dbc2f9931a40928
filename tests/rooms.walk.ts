import { expect, test } from 'vitest'
import { doubleTap, enterRoom, press, readNotice, tapSoon } from './steps'
import { walk } from './walk'

test('a private room is created in one tab and entered in another', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    let created = 0
    ayse.on('request', (request) => {
      created += Number(request.method() === 'POST' && request.url().endsWith('/voice/rooms'))
    })
    const create = ayse.getByRole('button', { name: 'Create Room' })
    await create.click()
    await ayse.getByPlaceholder('Enter your room name').fill('Gizli bahçe')
    await ayse.getByRole('radio', { name: 'Private' }).click()
    await ayse.getByPlaceholder('Enter password').fill(' abc ')
    await create.click()
    await ayse.getByText('Password must be at least 4 characters.').waitFor()
    await ayse.getByRole('button', { name: 'OK' }).click()
    expect(created).toBe(0)

    await ayse.getByPlaceholder('Enter password').fill(' abcd ')
    await doubleTap(create)
    await ayse.getByRole('button', { name: 'exit' }).waitFor()
    expect(created).toBe(1)

    // Whoever turns round at the door still has their room, and their seat.
    const seat = can.getByRole('button', { name: /^Seat \d+, Can/ })
    const secondTap = tapSoon(can, '[aria-label^="Seat "]:not([aria-label*=","])')
    await enterRoom(can, 'Gece Sohbeti')
    expect(await secondTap).toBe(false)
    await can
      .getByRole('button', { name: /^Seat \d+$/ })
      .first()
      .click()
    await seat.waitFor()
    await readNotice(can, 'No microphone was found. Connect one, then tap the microphone.')
    // Whoever taps twice still has the choice, and whoever knows its place needn't wait.
    const byHeart = tapSoon(can, '[aria-label="Leave this room?"] [role=button]', 50)
    await doubleTap(can.getByRole('button', { name: 'exit' }))
    expect(await byHeart).toBe(true)
    await enterRoom(can, 'Gizli bahçe')
    await can.getByText('Private Room').waitFor()
    await press(can, 'Cancel')
    await press(can, 'Return to room')
    await seat.waitFor()
    // Later the service has freed it already.
    await control.press('Late joins', { room: 'Yuvo Destek', seconds: 1 })
    await press(can, 'exit')
    await press(can, 'Minimize')
    const [knocks, sitsDown] = [can.waitForRequest(/\/join$/), can.waitForResponse(/\/seats\/take$/)]
    await press(can, 'Yuvo Destek')
    await knocks
    await press(can, 'Leave')
    await sitsDown
    await press(can, 'Return to room')
    await seat.waitFor()

    await press(can, 'exit')
    await press(can, 'Minimize')
    await press(can, 'Gizli bahçe')
    await can.getByText('Private Room').waitFor()
    const password = can.getByPlaceholder('Enter room password')
    await password.fill('wrong')
    await can.getByRole('button', { name: 'Join' }).click()
    await can.getByText('Wrong Password').waitFor()
    await can.getByRole('button', { name: 'OK' }).click()
    await password.fill('abcd')
    // His own entrance plays for him, too, though it was told before his page stood.
    const isNamed = can.getByText('Can entered the room · CP: Ayşe').waitFor()
    await can.getByRole('button', { name: 'Join' }).click()
    await isNamed
    await ayse.getByText('Can joined the room').waitFor()
  }))
