import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { idOf } from '../server/people/samplePeople'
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

test('what came while the line was gone is counted, on the tab and in a room; own texts never are', () =>
  walk(['ayse'], async ({ ayse, control }) => {
    const tab = ayse.getByRole('tab', { name: 'Chat' })
    // The bar draws its icons twice.
    const tabCount = (count: string) => tab.getByText(count, { exact: true }).first().waitFor()
    const letterbox = ayse.getByRole('button', { name: 'messages' })
    const canWrites = (count: number) =>
      control.press('Numbered messages', { person: 'ayse', from: 'can', count, perSecond: 100 })
    const ownText = () =>
      control.press('Send an event', {
        ...{ person: 'ayse', event: 'chat_message_receive' },
        payload: JSON.stringify({ messageId: 'own', senderId: idOf('ayse'), message: 'From my tablet' }),
      })

    // The rooms may still be on their way, and Home would say that they didn't come.
    await ayse.getByRole('tab', { name: 'Games' }).click()
    await control.press('Set unread messages', { person: 'ayse', count: 0 })
    await control.press('Line gone', { person: 'ayse', seconds: 3 })
    await canWrites(3)
    await tabCount('3')
    await ownText()
    await canWrites(1)
    await tabCount('4')

    await ayse.getByRole('tab', { name: 'Home' }).click()
    await press(ayse, 'On İki')
    await letterbox.getByText('4', { exact: true }).waitFor()
    // Who loses the line before there is voice gets a notice.
    await ayse.getByText('AUDIO ON').waitFor()
    await control.press('Line gone', { person: 'ayse', seconds: 3 })
    await canWrites(3)
    await letterbox.getByText('7', { exact: true }).waitFor()
    await ownText()
    await canWrites(1)
    await letterbox.getByText('8', { exact: true }).waitFor()

    // Back among the tabs, more come while they are counted.
    const late = { call: 'GET /chat/unread-count', answer: 'late', lateByMs: 300 } as const
    await control.press('Carry out, but lose the answer', { ...late, times: 99 })
    let counted = 0
    ayse.on('request', (request) => /unread-count/.test(request.url()) && counted++)
    await control.press('Numbered messages', { person: 'ayse', from: 'can', count: 30, perSecond: 10 })
    await ayse.keyboard.press('Escape')
    await tabCount('38')
    expect(counted).toBeLessThan(6)
  }))
