import type { Page } from 'playwright-core'
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { idOf } from '../server/people/samplePeople'
import { press, readNotice } from './steps'
import { walk } from './walk'

async function pick(page: Page, button: string | RegExp, content: Buffer) {
  const [window] = await Promise.all([page.waitForEvent('filechooser'), press(page, button)])
  await window.setFiles({ name: 'photo.jpg', mimeType: 'image/jpeg', buffer: content })
}

/** Holds the photo at one place until it follows, and lets it go at another. */
async function drag(page: Page, from: string, way: number) {
  const photo = page.getByRole('button', { name: from })
  const box = async () => (await photo.boundingBox()) ?? { x: 0, y: 0, width: 0 }
  await photo.hover({ position: { x: 20, y: 40 } })
  const { x, y, width } = await box()
  await page.mouse.down()
  // Then it grows.
  await expect.poll(async () => (await box()).width).toBeGreaterThan(width)
  await page.mouse.move(x + 20 + way, y + 40, { steps: 5 })
  await page.mouse.up()
}

test('somebody changes album, picture and name, and others see it', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    const photo = await sharp({ create: { width: 300, height: 200, channels: 3, background: '#18d6e8' } })
      .jpeg()
      .toBuffer()
    await ayse.getByRole('tab', { name: 'Profile' }).click()
    await press(ayse, /^Ayşe/)
    // Her posts have one each, too.
    await ayse.getByRole('button', { name: 'Edit', exact: true }).first().click()
    await pick(ayse, 'Add photo', Buffer.from('no picture'))
    await readNotice(ayse, 'Only JPG and PNG images are allowed.')
    await pick(ayse, 'Add photo', photo)
    await ayse.getByText('6/9').waitFor()

    const order = ayse.waitForRequest(/album\/reorder/)
    await drag(ayse, 'Album 1 / 6', 44)
    expect((await order).postDataJSON().order).toHaveLength(6)

    await control.press('New profile pictures wait for approval', { wait: true })
    await press(ayse, 'Tap to change profile picture')
    await pick(ayse, /Upload from Gallery/, photo)
    await press(ayse, 'Done')
    await readNotice(ayse, 'Sent for approval')
    await ayse.getByText('Your new profile picture is pending approval').waitFor()

    await ayse.getByLabel('Nickname *').fill('AyşeNur')
    await press(ayse, 'Save Changes')
    await readNotice(ayse, 'Profile updated successfully')
    await ayse.getByRole('button', { name: 'Album 1 / 7' }).waitFor()
    await ayse.getByText('AyşeNur', { exact: true }).last().waitFor()

    await can.getByRole('tab').first().waitFor()
    await can.evaluate(`go('UserProfile', { userId: '${idOf('ayse')}' })`)
    await can.getByText('AyşeNur', { exact: true }).first().waitFor()
    await can.getByRole('button', { name: 'Album 1 / 7' }).waitFor()
  }))
