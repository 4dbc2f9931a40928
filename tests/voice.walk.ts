import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { giveTones, loudness } from '../scripts/tones'
import { press } from './steps'
import { walk } from './walk'

test('two people hear each other, unless one is muted, also after the voice service was away, and nobody during maintenance', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    const hears = (page: Page, expected: boolean) =>
      expect.poll(async () => (await loudness(page)) > 0.2).toBe(expected)

    for (const [page, seat] of [
      [ayse, 'Seat 8'],
      [can, 'Seat 9'],
    ] as const) {
      await giveTones(page)
      await page.getByRole('tab', { name: 'Turkey' }).click()
      await press(page, 'On İki')
      await press(page, seat)
    }
    await hears(ayse, true)
    await hears(can, true)

    await press(can, 'Mute')
    await hears(ayse, false)

    // The connection is rebuilt, with the same microphone: still muted.
    await control.press('Voice service away', { seconds: 2 })
    await hears(can, false)
    await hears(can, true)
    expect(await loudness(ayse)).toBeLessThan(0.01)

    await press(can, 'Unmute')
    await hears(ayse, true)

    // Nobody knows any more that they are heard.
    await control.press('Maintenance on')
    await hears(ayse, false)
    await control.press('Cut', { person: 'can' })
    await can.waitForTimeout(5000)
    expect([await loudness(ayse), await loudness(can)]).toEqual([0, 0])
    await control.press('Maintenance off')
    await hears(ayse, true)
    await hears(can, true)

    await press(can, 'exit')
    await can.getByText('Exit', { exact: true }).click()
    await hears(ayse, false)
  }))
