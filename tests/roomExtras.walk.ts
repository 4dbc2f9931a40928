import type { Page } from 'playwright-core'
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { giveTones } from '../scripts/tones'
import { createRoom, press } from './steps'
import { walk } from './walk'

const see = (page: Page, text: string | RegExp) => page.getByText(text).first().waitFor()

async function fly(page: Page, text: string) {
  const field = page.getByPlaceholder('Write a flying message…')
  await field.fill(text)
  await field.press('Enter')
}

/** Presses a button that asks for a file, and gives it one. */
async function pick(page: Page, button: string, name: string, background: string) {
  const picture = sharp({ create: { width: 900, height: 600, channels: 3, background } })
  const [window] = await Promise.all([page.waitForEvent('filechooser'), press(page, button)])
  await window.setFiles({ name, mimeType: 'image/jpeg', buffer: await picture.jpeg().toBuffer() })
}

test('a guest is invited, lets words fly and shows a photo; the host gives the room another look', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    // He will sit down.
    await giveTones(can)
    await createRoom(ayse, 'Çay & Sohbet')
    await press(ayse, 'menu')
    await press(ayse, 'Share')
    await press(ayse, /^Send to a friend/)
    await ayse.getByRole('checkbox', { name: 'Can' }).click()
    await press(ayse, 'Send to 1')
    await see(ayse, 'Invitation sent to 1 friend(s).')
    await press(ayse, 'OK')
    await can.getByRole('tab', { name: 'Chat' }).click()
    await press(can, /^Ayşe/)
    await press(can, /Join Room/)
    // The menu is still there, behind what it has opened.
    await ayse.keyboard.press('Escape')
    await ayse.getByRole('button', { name: 'Listeners, 2' }).waitFor()

    await press(can, 'chat')
    await press(can, 'Flying Message')
    await fly(can, 'İyi ki doğdun Ayşe')
    await see(can, /^You have no flying messages left. This message will cost 50 coins/)
    // The line, and what flies past.
    const flies = (page: Page) => expect.poll(() => page.getByText('İyi ki doğdun Ayşe').count()).toBe(2)
    await Promise.all([press(can, 'Send'), flies(ayse), flies(can)])

    // Paid once, though nobody says so.
    await control.press('Move the clock', { minutes: 1 })
    await control.press('Next message in a room', { answer: 'none' })
    await press(can, 'chat')
    await fly(can, 'Nice yıllara')
    await see(ayse, 'Nice yıllara')

    await press(can, 'chat')
    await pick(can, 'Picture Message', 'photo.jpg', '#cc6600')
    const photo = ayse.getByRole('button', { name: 'Picture Message' })
    await photo.hover()
    await ayse.mouse.down()
    await ayse.getByRole('button', { name: 'Remove', exact: true }).waitFor()
    await ayse.mouse.up()
    await press(ayse, 'Remove')
    await photo.waitFor({ state: 'detached' })

    await can.keyboard.press('Escape')
    await press(can, 'Seat 2')
    await press(can, 'emoji')
    await see(can, /^900$/)
    await Promise.all([press(can, 'Laugh'), ayse.locator('[src*="1f602"]').first().waitFor()])

    await press(ayse, 'host options')
    await press(ayse, 'Theme')
    await ayse.getByRole('tab', { name: 'Store' }).click()
    await press(ayse, /^Cherry Night/)
    // It has become dearer since.
    await ayse.route(/mall\/store\?/, async (route) => {
      const response = await route.fetch()
      const body = (await response.text()).replace('"coinPrice":400', '"coinPrice":450')
      await route.fulfill({ response, body })
    })
    await press(ayse, /400/)
    await see(ayse, 'Buy Cherry Night for 450 coins?')
    await press(ayse, 'Buy')
    await press(ayse, 'Apply Now')
    for (const page of [ayse, can]) await page.locator('[src*="cherryNight"]').first().waitFor()
  }))
