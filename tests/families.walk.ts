import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { press, readNotice } from './steps'
import { walk } from './walk'

async function openFamilyChat(page: Page) {
  await press(page, 'Back')
  await page.getByRole('tab', { name: 'Chat' }).click()
  await press(page, /^Family Chat/)
  await page.getByRole('log').waitFor()
}

async function write(page: Page, text: string) {
  await page.getByRole('textbox').fill(text)
  await press(page, 'Send')
  await page.getByRole('log').getByText(text, { exact: true }).waitFor()
}

test('he applies, is let in, talks with the family, and is removed while he reads', () =>
  walk(['ayse', 'deniz'], async ({ ayse, deniz, control }) => {
    await press(deniz, 'Family')
    await deniz.getByPlaceholder('Search families').fill('gece')
    await deniz.keyboard.press('Enter')
    await press(deniz, /^Gece Kuşları/)
    await press(deniz, 'Apply to Join')
    await readNotice(deniz, 'Your application has been sent')
    await deniz.getByRole('button', { name: 'Apply to Join' }).waitFor({ state: 'detached' })

    await press(ayse, 'Family')
    await press(ayse, 'Applications')
    const application = ayse.getByRole('dialog').getByText('Deniz', { exact: true })
    await application.waitFor()
    // His is the latest.
    await press(ayse, 'Accept')
    await application.waitFor({ state: 'detached' })
    await press(ayse, 'Close')

    await press(deniz, 'Back')
    await openFamilyChat(deniz)
    await openFamilyChat(ayse)
    await write(deniz, 'selam')
    await control.press('Line gone', { person: 'deniz', seconds: 5 })
    await write(ayse, 'hoş geldin')
    await write(ayse, 'nasılsın?')
    for (const page of [ayse, deniz]) {
      const lines = page.getByRole('log').getByText(/^(selam|hoş geldin|nasılsın\?)$/)
      await expect.poll(() => lines.allTextContents()).toEqual(['selam', 'hoş geldin', 'nasılsın?'])
    }

    await ayse.getByRole('textbox').fill('yarım kalan')
    await press(ayse, 'Back')
    await press(ayse, /^Family Chat/)
    await expect.poll(() => ayse.getByRole('textbox').inputValue()).toBe('yarım kalan')
    await press(ayse, 'Back')
    await ayse.getByRole('tab', { name: 'Home' }).click()
    await press(ayse, 'Family')
    await ayse.getByRole('tab', { name: 'Members' }).click()
    await press(ayse, 'Deniz …')
    await press(ayse, 'Remove from Family')
    await ayse.getByText('Remove Deniz from the family?').waitFor()
    await press(ayse, 'Remove from Family')
    await readNotice(ayse, 'Member removed')

    await deniz.getByText('You are no longer a member of this family.').waitFor()
    await deniz.keyboard.press('Escape')
    await press(deniz, /^Family Chat/)
    await deniz.getByText("You don't have a family yet").waitFor()
  }))
