import type { Page } from 'playwright-core'
import { test } from 'vitest'
import { walk } from './walk'

/** What covers it comes last. */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click()

test('from a room, a new message leads into its conversation, and back into the room', () =>
  walk(['ayse'], async ({ ayse, control }) => {
    await press(ayse, 'On İki')
    await press(ayse, 'messages')
    const conversations = ayse.getByRole('dialog')
    await conversations.getByRole('button', { name: /^Can/ }).waitFor()
    await control.press('Numbered messages', { person: 'ayse', from: 'can', count: 3, perSecond: 100 })
    const can = conversations.getByRole('button', { name: /^Can\s*now\s*3\s*3$/ })
    await can.hover()
    await ayse.mouse.down()
    const follow = conversations.getByRole('button', { name: 'Add to Special Follow' })
    await follow.waitFor()
    await ayse.mouse.up()
    await follow.click()
    await ayse.getByRole('tab', { name: 'Special Follow' }).click()
    await conversations.getByRole('button', { name: /^Sude/ }).waitFor({ state: 'detached' })

    await can.click()
    await ayse.getByRole('log').getByText('3', { exact: true }).waitFor()
    await ayse.goBack()
    await press(ayse, 'messages')
    await conversations.getByRole('button', { name: /^Can\s*now\s*3$/ }).waitFor()
  }))
