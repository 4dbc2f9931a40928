import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { idOf } from '../server/people/samplePeople'
import { openChat, press } from './steps'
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

test('back ends an edit, then leads through the chats; whoever has blocked somebody reads why nothing arrives', () =>
  walk(['ayse'], async ({ ayse }) => {
    await openChat(ayse, 'Can')
    await write(ayse, 'selamm')
    const field = ayse.getByRole('textbox')
    const own = ayse.getByRole('log').getByText('selamm', { exact: true })
    await own.hover()
    await ayse.mouse.down()
    await ayse.getByText('Edit', { exact: true }).waitFor()
    await ayse.mouse.up()
    await ayse.getByText('Edit', { exact: true }).click()
    await expect.poll(() => field.inputValue()).toBe('selamm')
    await ayse.getByText('Edit', { exact: true }).waitFor({ state: 'detached' })
    await ayse.keyboard.press('Escape')
    await expect.poll(() => field.inputValue()).toBe('')
    await ayse.getByRole('article', { name: 'You: selamm' }).press('Enter')
    await press(ayse, 'Copy')
    await ayse.getByText('Copy', { exact: true }).waitFor({ state: 'detached' })

    await field.fill('yarım kalan')
    await press(ayse, 'Back')
    await openChat(ayse, 'Can')
    expect(await field.inputValue()).toBe('yarım kalan')
    await field.fill('')

    await ayse.evaluate(`go('ChatDetail', { userId: '${idOf('deniz')}', userName: 'Deniz' })`)
    await own.waitFor({ state: 'hidden' })
    await ayse.goBack()
    await own.waitFor()

    const visits: string[] = []
    ayse.on('request', (request) => void (request.url().includes('recordVisit') && visits.push(request.url())))
    await ayse.evaluate(`go('UserProfile', { userId: '${idOf('can')}' })`)
    await press(ayse, 'Options')
    await ayse.getByText('Block User', { exact: true }).click()
    await press(ayse, 'Block')
    await press(ayse, 'OK')
    // Whoever is blocked doesn't read of it among their visitors.
    expect(visits).toHaveLength(1)
    await own.waitFor()
    await write(ayse, 'orada mısın?')
    await ayse.getByText('You have blocked this user').waitFor()
    await press(ayse, 'Unblock')
    await write(ayse, 'pardon')
    await ayse.getByRole('log').getByRole('img', { name: 'sent', exact: true }).last().waitFor()
  }))
