import { expect, test } from 'vitest'
import { createRoom, doubleTap, press, tapSoon } from './steps'
import { walk } from './walk'

test('whoever types is not interrupted, and a double tap counts once', () =>
  walk(['ayse'], async ({ ayse, control }) => {
    await createRoom(ayse, 'Bahçe')
    await press(ayse, 'chat')
    const field = ayse.getByPlaceholder('Type a message...')
    await expect.poll(() => field.evaluate((element) => element === document.activeElement)).toBe(true)

    for (const username of ['Can', 'Leyla']) {
      const payload = JSON.stringify({ user: { _id: username, username } })
      await control.press('Send an event', { person: 'ayse', event: 'voice:mic_request', payload })
    }
    await ayse.getByText('Can wants to speak').waitFor()
    await ayse.keyboard.type('Hoş geldiniz, arkadaşlar')
    expect(await field.inputValue()).toBe('Hoş geldiniz, arkadaşlar')
    await press(ayse, 'Deny')
    await ayse.getByText('Leyla wants to speak').waitFor()
    await press(ayse, 'Deny')
    await ayse.getByRole('dialog').waitFor({ state: 'detached' })

    // What has just ended is told once the line is sent.
    const room = 'Bahçe'
    await control.press('In a room', { room, person: 'elif', way: 'sit', seat: 2 })
    await control.press('Start a round', { room })
    await control.press('Points for a seat', { room, seat: 2, points: 30 })
    await control.press('Stop the round', { room })
    await ayse.getByText('Restart').waitFor()
    // Below it lies the button of the menu.
    await doubleTap(ayse.getByRole('button', { name: 'Send', exact: true }))
    await ayse.getByText('Hoş geldiniz, arkadaşlar').waitFor()
    expect(await ayse.getByRole('dialog').count()).toBe(0)
    await press(ayse, 'Close')

    const edits: string[] = []
    ayse.on('request', (request) => request.method() === 'PUT' && edits.push(request.url()))
    await ayse.getByRole('button', { name: 'Bahçe' }).click()
    await press(ayse, 'Edit Room Name')
    await ayse.getByRole('textbox').fill('Gül bahçesi')
    await doubleTap(ayse.getByRole('button', { name: 'Confirm' }))
    await ayse.getByRole('button', { name: 'Gül bahçesi' }).waitFor()
    expect(edits).toHaveLength(1)

    // A question that comes where they have just tapped can't have been read yet.
    await ayse.evaluate("void dialog.ask({ title: 'Sure?' })")
    await press(ayse.getByRole('dialog', { name: 'Sure?' }), 'Confirm')
    const unread = tapSoon(ayse, '[aria-label="Really?"] [role=button]:last-child', 400)
    await ayse.evaluate("void dialog.ask({ title: 'Really?' })")
    expect(await unread).toBe(false)
  }))
