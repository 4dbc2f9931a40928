import sharp from 'sharp'
import { test } from 'vitest'
import { createRoom, noAnswer, press, readNotice } from './steps'
import { walk } from './walk'

test('a party is announced and paid once, approved, followed, and joined when it begins', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    await createRoom(ayse, 'Çatı')
    await press(ayse, 'host options')
    await press(ayse, 'Announce a party')
    await ayse.getByPlaceholder("Write the party's topic").fill('Yaz gecesi')
    await press(ayse, 'Pick a date and time')
    await press(ayse, 'Done')
    await press(ayse, 'Next')
    const picture = sharp({ create: { width: 900, height: 600, channels: 3, background: '#c2378f' } }).jpeg()
    const chooser = ayse.waitForEvent('filechooser')
    await press(ayse, /^Tap to choose a poster/)
    await (await chooser).setFiles({ name: 'poster.jpg', mimeType: 'image/jpeg', buffer: await picture.toBuffer() })
    await press(ayse, 'Done')

    // Step by step back into her room. What she has filled in waits for her.
    await press(ayse, 'Back')
    await press(ayse, 'Back')
    await press(ayse, 'host options')
    await press(ayse, 'Announce a party')
    await press(ayse, 'Next')

    // It arrives, though nobody says so.
    await control.press('Carry out, but lose the answer', { call: 'POST /party-square/events', answer: 'broken' })
    await press(ayse, 'Publish (500 coins)')
    await readNotice(ayse, noAnswer)
    await ayse.evaluate("go('PartySquare', { tab: 'mine', _fromRoom: room.useRoomVisit.getState().awayNumber })")
    await ayse.getByText('In review').waitFor()
    await control.press('Approve a party', { party: 'Yaz gecesi' })
    await ayse.getByText('In review').waitFor({ state: 'detached' })

    await can.getByRole('tab', { name: 'Parties' }).click()
    await can.getByRole('tab', { name: 'Coming soon' }).click()
    await press(can, /Yaz gecesi/)
    await press(can, 'Subscribe')
    await can.getByRole('button', { name: 'Subscribed', exact: true }).last().waitFor()
    await control.press('Subscribers for a party', { party: 'Yaz gecesi', subscribers: 9 })
    await control.press('Begin a party', { party: 'Yaz gecesi' })

    await can
      .getByRole('alert')
      .getByRole('button', { name: /Yaz gecesi/ })
      .press('Enter')
    await can.getByText('Welcome to the party!').waitFor()
    await can.getByText('Party live').waitFor()
    await press(ayse, 'Back')
    await ayse.getByText('Party live').waitFor()
  }))
