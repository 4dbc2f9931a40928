import type { Page } from 'playwright-core'
import { test } from 'vitest'
import { giveTones } from '../scripts/tones'
import { press } from './steps'
import { walk } from './walk'

/** Into the field, once it is open. */
async function write(page: Page, text: string) {
  const field = page.getByPlaceholder('Type a message...')
  await field.fill(text)
  await field.press('Enter')
}

/** Holds the line until `rush` has pushed it out. */
async function swipeToReply(page: Page, text: string, rush: () => Promise<void>) {
  const line = page.getByText(text)
  // Waits until the list stands still.
  await line.hover()
  const { x, y } = (await line.boundingBox()) ?? { x: 0, y: 0 }
  await page.mouse.move(x + 5, y + 5)
  await page.mouse.down()
  await page.mouse.move(x + 95, y + 5, { steps: 10 })
  await rush()
  await line.waitFor({ state: 'detached' })
  await page.mouse.up()
}

test('a host and a guest talk, until the host locks the chat and sends the guest out', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    await control.press('Role in a room', { person: 'ayse', room: 'On İki', role: 'host' })
    // He will sit down.
    await giveTones(can)
    for (const page of [ayse, can]) {
      await page.getByRole('tab', { name: 'Turkey' }).click()
      await press(page, 'On İki')
      // The last line that comes by itself.
      await page.getByText(/Violations may lead/).waitFor()
    }

    await press(can, 'chat')
    await write(can, 'Merhaba')
    await ayse.getByText('Merhaba').waitFor()
    await swipeToReply(ayse, 'Merhaba', () =>
      control.press('Numbered lines', { room: 'On İki', perSecond: 20, seconds: 1 }),
    )
    await write(ayse, 'Hoş geldin')
    await can.getByText('Hoş geldin').waitFor()
    // In the quote alone.
    await ayse.getByText('Merhaba').waitFor()

    await press(ayse, 'host options')
    await ayse.getByText('Lock Chat').click()
    await can.getByText(/^Ayşe has locked the chat/).waitFor()
    await press(can, 'chat')
    await write(can, 'Ben de')
    await can.getByText('Chat Locked').waitFor()
    await press(can, 'OK')
    // The keyboard is closed by a double tap, which takes no seat. Another one answers at once.
    const tapping = async (name: string) => {
      const { x, y } = (await can.getByRole('button', { name }).boundingBox()) ?? { x: 0, y: 0 }
      return () => can.mouse.click(x + 9, y + 9)
    }
    const [tap8, tap9, tapChat] = [await tapping('Seat 8'), await tapping('Seat 9'), await tapping('chat')]
    const field = can.getByPlaceholder('Type a message...')
    await press(can, 'chat')
    // Closed by a key, it opens again at once.
    await field.press('Escape')
    await field.waitFor({ state: 'detached' })
    await tapChat()
    await field.waitFor()
    await tap9()
    await field.waitFor({ state: 'detached' })
    await tap9()
    await tap8()
    // The text is still there, and speakers may write.
    await ayse.getByRole('button', { name: /^Seat 8, Can/ }).waitFor()
    await press(can, 'chat')
    await field.press('Enter')
    await ayse.getByText('Ben de').waitFor()

    await press(ayse, /^Seat 8, Can/)
    await ayse.getByText('Remove from Room').click()
    await press(ayse, 'Remove')
    await can.getByText('Removed from Room').waitFor()
    await press(can, 'OK')
    await press(can, 'On İki')
    await can.getByText('Cannot Join').waitFor()
    await ayse.getByRole('button', { name: 'Seat 8', exact: true }).waitFor()
  }))
