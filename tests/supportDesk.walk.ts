import type { Page } from 'playwright-core'
import { test } from 'vitest'
import { press } from './steps'
import { walk } from './walk'

const replyField = (page: Page) => page.getByPlaceholder('Cevap yaz…').last()

async function openDesk(page: Page, ...tabs: RegExp[]) {
  await page.getByRole('tab', { name: 'Profile' }).click()
  await press(page, /Staff Panel/)
  for (const name of tabs) await page.getByRole('tab', { name }).click()
  await page.getByRole('button', { name: /^Can\b/ }).click()
}

test('one of the staff answers, a colleague takes over, and each line arrives once', () =>
  walk(['can', 'elif', 'emre'], async ({ can, elif, emre, control }) => {
    await can.getByRole('tab', { name: 'Profile' }).click()
    await press(can, /^Support/)
    await can.getByPlaceholder('Type your message…').fill('Where are my coins?')
    await press(can, 'Send')

    await openDesk(elif, /^Bekleyen/)
    await press(elif, 'Üstlen')
    await can.getByText('Agent connected').waitFor()
    await can.getByText(/ · Seen$/).waitFor()

    await control.press('Answer in place of a call', { call: 'POST /admin/support-chat/sessions/:id/messages' })
    await replyField(elif).fill('Merhaba')
    await press(elif, 'Send')
    await press(elif, 'OK')
    await press(elif, 'gönderilemedi')
    await press(elif, 'Retry')
    await elif.getByText(/ · görüldü$/).waitFor()
    await can.getByText('Merhaba', { exact: true }).waitFor()

    // What was being typed waits until she has the chat again.
    await replyField(elif).fill('Hemen bakıyorum')
    // He has all areas.
    await openDesk(emre, /Destek/, /^Açık/)
    await press(emre, 'Devral')
    await elif.getByText('Emre ilgileniyor — sadece okuyabilirsin.').waitFor()
    await replyField(elif).waitFor({ state: 'detached' })
    await press(emre, 'Aktar')
    await press(emre, /Elif/)
    await press(emre, 'Aktar')
    await press(elif, 'Send')
    await can.getByText('Hemen bakıyorum').waitFor()

    await press(elif, 'Kapat')
    await elif.getByRole('radio', { name: 'Coin / ödeme' }).click()
    await press(elif, 'Kapat')
    await elif.getByText(/^Sohbet kapalı/).waitFor()
    await can.getByText('Your support chat has ended').waitFor()
  }))
