import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openChat } from './steps'
import { walk } from './walk'

async function write(page: Page, text: string) {
  await page.getByPlaceholder('Type a message...').fill(text)
  await page.getByRole('button', { name: 'Send', exact: true }).click()
}

test('what is written while a line is gone arrives once and in order, and stays after a reload', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    await Promise.all([openChat(ayse, 'Can'), openChat(can, 'Ayşe')])
    await write(can, 'selam')
    const thread = ayse.getByRole('log')
    const marks = can.getByRole('log').getByRole('img', { name: /^(sending|sent|delivered|read)$/ })
    const lastMark = () => marks.last().getAttribute('aria-label')
    await thread.getByText('selam', { exact: true }).waitFor()

    await control.press('Line gone', { person: 'ayse', seconds: 10 })
    await ayse.getByText('Reconnecting...').waitFor()
    await write(can, 'orada mısın?')
    await expect.poll(lastMark).toBe('sent')
    await control.press('Numbered messages', { person: 'ayse', from: 'can', count: 30, perSecond: 100 })

    const written = ['selam', 'orada mısın?', ...Array.from({ length: 30 }, (_, i) => `${i + 1}`)]
    const lines = thread.getByText(/^(selam|orada mısın\?|\d+)$/)
    await expect.poll(() => lines.allTextContents()).toEqual(written)
    await ayse.reload()
    await openChat(ayse, 'Can')
    await expect.poll(() => lines.allTextContents()).toEqual(written)
    await expect.poll(lastMark).toBe('read')
  }))
