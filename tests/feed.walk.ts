import type { Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { noAnswer, press, readNotice } from './steps'
import { walk } from './walk'

const post = (page: Page) => page.getByRole('article').filter({ hasText: 'merhaba #müzik' })

async function say(page: Page, words: string) {
  await page.getByRole('textbox').fill(words)
  await press(page, 'Send')
}

test('a post stands once in both feeds, is liked, commented on and answered', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    const both = [ayse, can]
    for (const page of both) {
      await page.getByRole('tab', { name: 'Feed' }).click()
      await page.getByRole('article').first().waitFor()
    }

    // It arrives, though nobody says so. The feed shows it, and nothing is sent again.
    await control.press('Carry out, but lose the answer', { call: 'POST /posts', answer: 'broken' })
    await press(can, 'Create Post')
    await can.getByRole('textbox').fill('merhaba #müzik')
    // On its way it can't be kept from others any more, and nobody must believe so.
    const hold = async (route: Route) => {
      await can.getByRole('radio', { name: 'Only Me', disabled: true }).waitFor()
      await route.continue()
    }
    await can.route('**/posts', hold, { times: 1 })
    await press(can, 'Post')
    await readNotice(can, noAnswer)
    // Nor does anybody hear of a short gap in the line.
    await can.route('**/posts/feed**', (route) => route.abort(), { times: 1 })
    await press(can, 'Back')
    for (const page of both) await expect.poll(() => post(page).count()).toBe(1)

    // Any notice would lie in the way of what follows.
    for (const event of ['friend_request_received', 'live_post_update', 'comment_deleted'])
      await control.press('Send to everybody', { event, payload: '' })

    await post(ayse).getByRole('button', { name: 'Like: 0' }).click()
    await post(can).getByRole('button', { name: 'Like: 1' }).waitFor()

    await post(ayse).getByRole('button', { name: 'Comments: 0' }).click()
    await control.press('Carry out, but lose the answer', { call: 'POST /posts/:id/comments', answer: 'broken' })
    await say(ayse, '  çok güzel ')
    await ayse.getByText(noAnswer).waitFor()
    // By then people may be typing the next one.
    expect(await ayse.evaluate(() => document.activeElement?.tagName)).toBe('TEXTAREA')
    await press(ayse, 'OK')
    await post(can).getByRole('button', { name: 'Comments: 1' }).click()
    await press(can, 'Reply')
    await can.getByText('Replying to @Ayşe').waitFor()
    await say(can, 'teşekkürler')
    for (const page of both) {
      const hers = page.getByRole('article').filter({ hasText: 'çok güzel' })
      await hers.getByRole('article').getByText('teşekkürler', { exact: true }).waitFor()
      await press(page, 'Back')
      await post(page).getByRole('button', { name: 'Comments: 2' }).waitFor()
    }

    // Whoever writes hears later, and only of what still holds.
    await press(can, 'Create Post')
    await can.getByRole('textbox').focus()
    for (const [event, name] of [
      ['friend_request_received', 'Elif'],
      ['friend_request_cancelled', 'Elif'],
      ['friend_request_received', 'Deniz'],
    ] as const) {
      const payload = JSON.stringify({ senderId: name, senderName: name })
      await control.press('Send an event', { person: 'can', event, payload })
    }
    await press(can, 'Back')
    await readNotice(can, 'Deniz sent you a friend request!')
  }))

test('back from a profile, people find their place, whatever was posted meanwhile', () =>
  walk(['ayse'], async ({ ayse, control }) => {
    await ayse.getByRole('tab', { name: 'Feed' }).click()
    const read = ayse.getByRole('article').filter({ hasText: 'Bahçede beş dakika huzur' })
    const author = read.getByRole('button', { name: /^Melis/ })
    await author.hover()
    const height = async () => (await author.boundingBox())?.y ?? Number.NaN
    const place = await height()

    // `click` would scroll the list to another place whenever a row still moves by a pixel.
    await ayse.mouse.down()
    await ayse.mouse.up()
    await ayse.getByRole('button', { name: 'Follow', exact: true }).waitFor()
    await control.press('Write a post', { person: 'deniz', kind: 'photos' })
    await press(ayse, 'Back')
    // A pixel more or less is the same place to the eye.
    await expect.poll(async () => Math.abs((await height()) - place)).toBeLessThanOrEqual(1)
  }))
