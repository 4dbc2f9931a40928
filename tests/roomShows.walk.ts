import type { Page } from 'playwright-core'
import { test } from 'vitest'
import { giveTones } from '../scripts/tones'
import { doubleTap, press } from './steps'
import { walk } from './walk'

async function enter(page: Page) {
  await page.getByRole('tab', { name: 'Turkey' }).click()
  await press(page, 'Sekiz')
}

test('a couple: one drives in, both are named, and side by side they wear one frame', () =>
  walk(['ayse', 'can'], async ({ ayse, can }) => {
    // A browser without a microphone would say so.
    for (const page of [ayse, can]) await giveTones(page)
    await enter(ayse)
    await press(ayse, 'Seat 5')
    await ayse.getByRole('button', { name: /^Seat 5, Ayşe/ }).waitFor()

    const film = ayse.locator('iframe')
    const comesAndGoes = film.waitFor().then(() => film.waitFor({ state: 'detached' }))
    const bothAreNamed = ayse.getByText('Can entered the room · CP: Ayşe').waitFor()
    await enter(can)
    // The name on the ribbon. By key: it flies past.
    await ayse.getByRole('button', { name: 'Can', exact: true }).press('Enter')
    const card = ayse.getByRole('dialog').getByText('ID:1000002')
    await card.waitFor()
    await ayse.keyboard.press('Escape')
    await Promise.all([bothAreNamed, comesAndGoes])

    await press(can, 'Seat 6')
    // A double tap opens the card as well, and leaves it open.
    await doubleTap(ayse.getByRole('button', { name: /^Seat 6, Can/ }))
    await card.waitFor()
    await ayse.keyboard.press('Escape')
    await press(ayse, 'Ayşe ♥ Can')
    await press(ayse, 'OK')
    // Right after sitting down, a tap counts as the second half of a double one.
    await can.waitForTimeout(1500)
    await press(can, 'Seat 8')
    await ayse.getByRole('button', { name: 'Ayşe ♥ Can' }).waitFor({ state: 'detached' })
  }))
