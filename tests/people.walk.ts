import { expect, test } from 'vitest'
import { walk } from './walk'

test('a message raises the badge, toasts wait their turn, a family call leads into its room', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control }) => {
    // The tab bar draws each icon twice.
    const unread = (count: string) => ayse.getByRole('tab', { name: 'Chat' }).getByText(count, { exact: true }).first()
    await unread('99').waitFor()
    await control.press('Send one message', { person: 'ayse' })
    await unread('99+').waitFor()

    const toast = (title: string) => ayse.getByRole('alert').filter({ has: ayse.getByText(title, { exact: true }) })
    await ayse.evaluate("go('Gallery', { section: 'notifications' })")
    await ayse.getByRole('button', { name: 'Four at once' }).click()
    await toast('B').getByRole('button', { name: 'Close' }).press('Enter')
    await toast('C').waitFor()
    // The inbox shows the news itself.
    await ayse.evaluate("go('Notification')")
    await toast('C').waitFor({ state: 'detached' })
    await ayse.goBack()
    await toast('C').waitFor()

    await control.press('Call the family', { person: 'ayse' })
    await can.getByRole('dialog', { name: 'Gece Kuşları is calling' }).getByRole('button', { name: 'Go' }).click()
    await can.getByText('Gece Sohbeti', { exact: true }).first().waitFor()
    expect(await ayse.getByRole('dialog').count()).toBe(0)
  }))
