import type { Page } from 'playwright-core'
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { giveTones } from '../scripts/tones'
import { openChat } from './steps'
import { walk } from './walk'

const colors = ['#cc0000', '#00cc00', '#0000cc']

/** As a phone takes it: large, and with the place in it. */
async function photo(background: string) {
  const picture = sharp({ create: { width: 3000, height: 1500, channels: 3, background } })
  const place = { GPSLatitudeRef: 'N', GPSLatitude: '41/1 0/1 0/1' }
  return {
    name: 'photo.jpg',
    mimeType: 'image/jpeg',
    buffer: await picture.withExif({ IFD3: place }).jpeg().toBuffer(),
  }
}

async function pickPhotos(page: Page, backgrounds: readonly string[]) {
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    page.getByRole('button', { name: 'Send photos' }).click(),
  ])
  await chooser.setFiles(await Promise.all(backgrounds.map(photo)))
}

const read = async (page: Page, address: string) => sharp(await (await page.request.get(address)).body())

/** The colour of each photo in the chat, once the server's copies are on show. */
async function shownColors(page: Page): Promise<string[]> {
  const pictures = page.getByRole('button', { name: 'Open this photo' }).locator('img')
  const addresses = await pictures.evaluateAll((all) => all.map((one) => (one as HTMLImageElement).src))
  if (addresses.some((address) => address.startsWith('blob:'))) return []
  const stats = await Promise.all(addresses.map(async (address) => (await read(page, address)).stats()))
  return stats.map(({ channels }) => colors[channels.findIndex(({ mean }) => mean > 150)] ?? 'another')
}

test('people send each other what they see and say', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    await giveTones(can)
    await Promise.all([openChat(ayse, 'Can'), openChat(can, 'Ayşe')])

    await pickPhotos(can, colors)
    await can.getByPlaceholder('Add a caption…').fill('gezi')
    await can.getByRole('button', { name: 'Send', exact: true }).click()
    await can.getByRole('textbox').fill('sonra')
    for (const page of [ayse, can]) {
      await expect.poll(() => shownColors(page)).toEqual(colors)
      await page.getByRole('log').getByText('gezi', { exact: true }).waitFor()
    }
    expect(await can.getByRole('textbox').inputValue()).toBe('sonra')

    await ayse.getByRole('button', { name: 'Open this photo' }).first().click()
    const address = await ayse.getByRole('dialog').locator('img').getAttribute('src')
    const { width, exif } = await (await read(ayse, new URL(address ?? '', ayse.url()).href)).metadata()
    expect({ width, exif }).toEqual({ width: 2048, exif: undefined })

    await control.press('Carry out, but lose the answer', { call: 'POST /chat/upload/images', answer: 'broken' })
    await can.getByRole('textbox').fill('')
    await pickPhotos(can, colors.slice(0, 1))
    await can.getByRole('button', { name: 'Send', exact: true }).click()
    await can.getByText('Failed to send images. Please try again.').waitFor()
    await can.getByRole('button', { name: 'OK' }).click()
    await can.getByRole('button', { name: 'Failed to send message. Please try again.' }).click()
    await can.getByRole('button', { name: 'Retry' }).click()
    for (const page of [ayse, can])
      await expect.poll(() => shownColors(page)).toEqual([...colors, ...colors.slice(0, 1)])

    await ayse.keyboard.press('Escape')
    await can.getByRole('button', { name: 'Record a voice message' }).click()
    // Long enough for the other to see that it plays.
    await can
      .getByRole('timer')
      .getByText(/0:0[4-9]/)
      .waitFor()
    await can.getByRole('button', { name: 'Stop recording' }).click()
    // It waits for whoever looks elsewhere.
    await can.keyboard.press('Escape')
    await openChat(can, 'Ayşe')
    await can.getByRole('button', { name: 'Send', exact: true }).click()
    const clip = ayse.getByRole('button', { name: 'Play voice message' })
    await clip.click()
    await ayse.getByRole('button', { name: 'Can: Stop', exact: true }).waitFor()
    await clip.waitFor()
  }))
