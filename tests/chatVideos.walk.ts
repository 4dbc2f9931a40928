import { expect, test } from 'vitest'
import { openChat } from './steps'
import { walk } from './walk'

test('a video arrives, plays in its bubble, and goes on from there on the whole screen', () =>
  walk(['zeynep', 'ayse'], async ({ zeynep, ayse }) => {
    await Promise.all([openChat(zeynep, /^Ay/), openChat(ayse, /^Zeynep/)])
    const videos = ayse.getByRole('button', { name: 'Play video' })
    await videos.first().waitFor()
    const before = await videos.count()

    // New buttons rest for a moment: a second tap may have been meant for what stood there.
    await zeynep.waitForTimeout(500)
    const camera = zeynep.waitForEvent('filechooser')
    await zeynep.getByRole('button', { name: 'Record a video' }).click()
    await (await camera).setFiles('server/art/films/song.mp4')
    await expect.poll(() => videos.count()).toBe(before + 1)

    const inBubble = ayse.locator('[role=log] video').last()
    await videos.last().click()
    await expect.poll(() => inBubble.evaluate((video: HTMLVideoElement) => video.currentTime)).toBeGreaterThan(1)
    // It is short, and must not end before it is sent on.
    const second = await inBubble.evaluate((video: HTMLVideoElement) => {
      video.playbackRate = 0.1
      return video.currentTime
    })
    await ayse.getByRole('button', { name: 'Whole screen' }).last().click()

    const stage = ayse.getByRole('dialog')
    const onStage = stage.locator('video')
    const place = () => onStage.evaluate((video: HTMLVideoElement) => video.currentTime / video.duration)
    await expect.poll(place).toBeGreaterThan(second / 8)
    await expect.poll(() => inBubble.evaluate((video: HTMLVideoElement) => video.paused)).toBe(true)
    await stage.getByRole('slider').click()
    await expect.poll(place).toBeGreaterThan(0.5)

    await ayse.keyboard.press('Escape')
    await stage.waitFor({ state: 'detached' })
    await videos.last().waitFor()

    await inBubble.evaluate((video: HTMLVideoElement) => {
      video.currentTime = video.duration
    })
    await expect.poll(() => inBubble.evaluate((video: HTMLVideoElement) => video.ended && !video.seeking)).toBe(true)
    await ayse.getByRole('button', { name: 'Whole screen' }).last().click()
    const isUnderWay = async () => {
      const at = await place()
      return at > 0 && at < 0.9
    }
    await expect.poll(isUnderWay).toBe(true)
  }))
