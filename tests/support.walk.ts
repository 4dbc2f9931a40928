import { test } from 'vitest'
import { press } from './steps'
import { walk } from './walk'

test('an assistant answers, then a person; the chat is rated and can be read again', () =>
  walk(['can'], async ({ can, control }) => {
    for (const call of ['GET /support/chat', 'GET /support/faq']) {
      await control.press('Answer in place of a call', { call, times: 1 })
    }
    await can.getByRole('tab', { name: 'Profile' }).click()
    await press(can, /^Support/)
    await press(can, 'Retry')
    await can.getByRole('button', { name: /^Q1/ }).click()
    await press(can, 'Not solved')
    await press(can, 'Connect to an agent')
    await can.getByText('In queue · position 4').waitFor()

    // What a broken line missed is there on return.
    await control.press('Answer from support', { person: 'can', text: 'Merhaba!' })
    await can.getByText('Agent connected').waitFor()
    await control.press('Line gone', { person: 'can', seconds: 4 })
    await control.press('Answer from support', { person: 'can', text: 'Still there?' })
    await can.getByText('Still there?').waitFor()

    await control.press('Answer in place of a call', { call: 'POST /support/chat/messages', times: 1 })
    await can.getByPlaceholder('Type your message…').fill('My coins are missing')
    await press(can, 'Send')
    await press(can, 'OK')
    await press(can, 'not sent')
    await press(can, 'Retry')
    await can.getByText('not sent').waitFor({ state: 'detached' })

    // What wasn't sent outlives the page, and hides nothing of the end.
    await control.press('Answer in place of a call', { call: 'POST /support/chat/messages', times: 1 })
    await can.getByPlaceholder('Type your message…').fill('Anybody?')
    await press(can, 'Send')
    await press(can, 'OK')
    await can.getByPlaceholder('Type your message…').fill('Perhaps')
    await press(can, 'Back')
    await press(can, /^Support/)
    await can.getByText('not sent').waitFor()
    await can.getByText('Perhaps').waitFor()

    await control.press('End a support chat', { person: 'can', by: 'staff' })
    await can.getByRole('radio', { name: '4 / 5' }).click()
    await can.getByRole('button', { name: 'Send', exact: true }).first().click()
    await can.getByText('Thanks for your feedback!').waitFor()
    await press(can, 'OK')
    await press(can, 'View conversation')
    await can.getByText('My coins are missing').waitFor()
    await can.getByText(/^This conversation is closed/).waitFor()
  }))
