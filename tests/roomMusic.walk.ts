import { expect, test } from 'vitest'
import { giveTones, loudness } from '../scripts/tones'
import { createRoom, enterRoom, press } from './steps'
import { walk } from './walk'

test('a song from the device sounds for the room, also while its player is muted', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    const room = 'Plak Dolabı'
    /** The tone of a voice is louder than any song. */
    const hears = (expected: 'nothing' | 'a song' | 'a voice') =>
      expect
        .poll(async () => {
          const heard = await loudness(can)
          return heard > 0.8 ? 'a voice' : heard > 0.0005 ? 'a song' : 'nothing'
        })
        .toBe(expected)

    await giveTones(ayse)
    await createRoom(ayse, room)
    await giveTones(can)
    await enterRoom(can, room)
    await press(ayse, 'Seat 1')
    await ayse.getByText('Take Seat').click()
    await hears('a voice')

    await press(ayse, 'host options')
    await press(ayse, 'Music')
    await press(ayse, 'Scan & add from your phone')
    await press(ayse, /^Add, /)
    await ayse.getByText('Added', { exact: true }).waitFor()
    await press(ayse, 'Back')
    await press(ayse, 'Play')
    await press(ayse, 'Back')
    const badge = can.getByRole('group', { name: 'Now playing' })
    await badge.waitFor()

    await press(ayse, 'Mute')
    await hears('a song')
    await control.press('Voice service away', { seconds: 2 })
    await hears('nothing')
    await hears('a song')

    // Whoever comes back tells anew what plays.
    await control.press('Line gone', { person: 'ayse', seconds: 6 })
    await badge.waitFor({ state: 'detached' })
    await badge.waitFor()

    await press(ayse, 'Pause')
    await hears('nothing')
    await badge.waitFor({ state: 'detached' })
  }))
