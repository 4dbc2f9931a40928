import { expect, test } from 'vitest'
import { giveTones, loudness } from '../scripts/tones'
import { createRoom, enterRoom, press } from './steps'
import { walk } from './walk'

declare global {
  interface Window {
    allowMicrophone(): void
  }
}

/** The browser asks first, and waits for `allowMicrophone`. */
function askFirst(): void {
  const open = navigator.mediaDevices.getUserMedia
  const allowed = new Promise<void>((resolve) => {
    window.allowMicrophone = resolve
  })
  navigator.mediaDevices.getUserMedia = (constraints) => allowed.then(() => open(constraints))
}

test('a seat decides who is heard: after a move, a mute, a broken line and a new start', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    const isHeard = (expected: boolean) => expect.poll(async () => (await loudness(ayse)) > 0.2).toBe(expected)
    const staysSilent = async () => {
      await ayse.waitForTimeout(1500)
      expect(await loudness(ayse)).toBeLessThan(0.01)
    }
    /** Right after a move, a tap counts as the second half of a double one. */
    const move = async (seat: string) => {
      await can.waitForTimeout(1500)
      await press(can, seat)
    }
    const muteSeat = async (seat: string) => {
      await press(ayse, seat)
      await press(ayse, 'Mute seat')
    }

    await giveTones(ayse)
    await giveTones(can)
    await can.addInitScript(askFirst)
    await can.reload()
    await createRoom(ayse, 'Bahçe')
    await enterRoom(can, 'Bahçe')

    // Muted by the host while the browser still asks. The page can be used meanwhile.
    await press(can, 'Seat 3')
    await can.getByText('Taking seat...').waitFor({ state: 'detached' })
    await muteSeat('Seat 3, Can')
    await can.getByRole('button', { name: 'Seat 3, Can, muted' }).waitFor()
    await can.evaluate(() => window.allowMicrophone())
    await staysSilent()

    await move('Seat 4')
    await isHeard(true)
    await muteSeat('Seat 5')
    await move('Seat 5, muted')
    await isHeard(false)
    await move('Seat 4')
    await isHeard(true)

    await press(can, 'Mute')
    await isHeard(false)
    await control.press('Line gone', { person: 'can', seconds: 6 })
    await can.getByText('Reconnecting...').waitFor()
    await can.getByText('AUDIO ON').waitFor()
    await staysSilent()

    await can.reload()
    await enterRoom(can, 'Bahçe')
    await can.getByText('AUDIO ON').waitFor()
    await can.evaluate(() => window.allowMicrophone())
    await staysSilent()
    await press(can, 'Unmute')
    await isHeard(true)

    // Whoever closes a microphone wins, however fast, and whoever is away meanwhile.
    const moderate = (isMuted: boolean) => control.press('Mute as moderator', { person: 'can', isMuted })
    await moderate(true)
    await isHeard(false)
    await moderate(false)
    await isHeard(true)
    await control.press('Line gone', { person: 'can', seconds: 6 })
    await can.getByText('Reconnecting...').waitFor()
    await moderate(true)
    await can.getByText('AUDIO ON').waitFor()
    await isHeard(false)
    await staysSilent()
  }))
