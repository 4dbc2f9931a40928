import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { called, createRoom, enterRoom, press } from './steps'
import { walk } from './walk'

const button = (page: Page, name: string) => page.getByRole('button', { name: called(name) }).last()

/** The controls hide by themselves, also under a finger that is slow: then people bring them back. */
async function pressOnVideo(page: Page, name: string) {
  const pressed = async () => {
    if (!(await button(page, name).isVisible())) await button(page, 'Controls').click({ timeout: 10_000 })
    await button(page, name).click({ timeout: 10_000 })
    return true
  }
  await expect.poll(() => pressed().catch(() => false)).toBe(true)
}

/** What the own player shows, in seconds. */
async function secondOf(page: Page): Promise<number> {
  const digits = await page.locator('iframe').first().contentFrame().locator('b').textContent()
  const [minutes = 0, seconds = 0] = (digits ?? '').split(':').map(Number)
  return 60 * minutes + seconds
}

async function onSite(page: Page, title: string) {
  const site = page.locator('iframe').last()
  // Clicks inside it don't wait until the sheet around it stands still.
  await site.click({ trial: true })
  await site.contentFrame().getByRole('link', { name: title }).click()
}

test('a room watches a video at the same second, and the next one is somebody else’s idea', () =>
  walk(['ayse', 'can'], async ({ ayse, can }) => {
    const together = async () => {
      const [own, theirs] = await Promise.all([secondOf(ayse), secondOf(can)])
      return Math.abs(own - theirs) <= 1 ? own : Number.NaN
    }
    const room = 'Açık Hava Sineması'
    await createRoom(ayse, room)
    await enterRoom(can, room)

    await press(ayse, 'host options')
    await press(ayse, 'Watch Together')
    await ayse.getByText('Pick a video').waitFor()
    await press(ayse, 'Watch Together')
    await press(ayse, 'Search YouTube')
    await onSite(ayse, 'A slow walk across Mars')
    await press(ayse, 'Play This')
    await expect.poll(together).toBeGreaterThan(1)

    await pressOnVideo(ayse, 'Pause')
    // A twentieth of ten minutes.
    await ayse.getByRole('slider', { name: 'Position in the video' }).press('ArrowRight')
    await pressOnVideo(ayse, 'Play')
    await expect.poll(together).toBeGreaterThan(31)
    await can.reload()
    await enterRoom(can, room)
    await expect.poll(together).toBeGreaterThan(31)

    await pressOnVideo(can, 'Playlist')
    await press(can, 'Suggest a Video')
    await onSite(can, 'Lift-off in 45 seconds')
    await press(can, 'Suggest a Video')
    await pressOnVideo(ayse, 'Playlist')
    await press(ayse, 'Accept')
    await ayse.getByText('Up Next (1)').waitFor()
    await press(ayse, 'Next')
    await can.locator('iframe').first().contentFrame().getByText('Lift-off in 45 seconds').waitFor()
    await press(ayse, 'Close')
    // Its own button goes by the same name.
    await ayse.getByText(/^Up Next/).waitFor({ state: 'detached' })
    await pressOnVideo(ayse, 'Close')
    await expect.poll(() => can.locator('iframe').count()).toBe(0)
  }))
