import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { giveTones } from '../scripts/tones'
import { walk } from './walk'

type Role = 'button' | 'link' | 'tab' | 'textbox' | 'dialog' | 'heading' | 'article'

/** Somebody who sees nothing and has no mouse: all they know is what has which name, and where the focus is. */
function blindly(page: Page) {
  const named = (role: Role, name: string | RegExp) => page.getByRole(role, { name, exact: true }).last()
  const hasFocus = (role: Role, name: string | RegExp) =>
    named(role, name).evaluate((element) => element === document.activeElement)

  return {
    hear: (role: Role, name: string | RegExp) => named(role, name).waitFor(),
    hasFocus: (role: Role, name: string | RegExp) => expect.poll(() => hasFocus(role, name)).toBe(true),
    /** As often as it takes to get there. */
    async press(role: Role, name: string | RegExp) {
      await named(role, name).waitFor()
      for (let steps = 0; !(await hasFocus(role, name)); steps++) {
        expect(steps, `steps to ${name}`).toBeLessThan(150)
        await page.keyboard.press('Tab')
      }
      if (role === 'textbox') return
      // Held for a moment: it counts once, and not for what gets the focus.
      await page.keyboard.down('Enter')
      await page.keyboard.down('Enter')
      await page.keyboard.up('Enter')
    },
    type: (text: string) => page.keyboard.type(text),
    enter: () => page.keyboard.press('Enter'),
    leave: () => page.keyboard.press('Escape'),
  }
}

test('an evening by names and keyboard alone: signing in, a room, its voices, a seat, a line, a gift, a friend', () =>
  walk([], async ({ open, control }) => {
    await control.press('Open a room', { name: 'Boş Oda', country: 'Germany', isPinned: true })
    const page = await open('?as=one')
    await giveTones(page)
    const { hear, hasFocus, press, type, enter, leave } = blindly(page)
    const readNotice = async (title: string) => {
      await hear('dialog', title)
      // Before that, nobody can have heard it.
      await page.waitForTimeout(600)
      await press('button', 'OK')
    }

    await press('link', 'Forgot Password?')
    await hear('heading', 'Forgot Password')
    await press('link', 'Already have an account?')

    await press('textbox', 'Email')
    await type('can')
    await enter()
    await hasFocus('textbox', 'Email')
    await type('@example.com')
    await press('textbox', 'Password')
    await type('Yuvo123')
    await press('button', 'Log In')
    await readNotice('Login Failed')
    await hasFocus('button', 'Log In')
    await press('textbox', 'Password')
    await type('Yuvo1234')
    await enter()

    await press('button', /^Nur für Freunde,/)
    await hasFocus('textbox', 'Enter room password')
    await type('4321')
    await enter()
    await readNotice('Wrong Password')
    await hasFocus('textbox', 'Enter room password')
    await type('1234')
    await enter()
    await press('button', 'exit')
    await press('button', 'Exit')

    await press('button', /^Boş Oda,/)
    await control.press('In a room', { room: 'Boş Oda', person: 'emre', way: 'sit', seat: 3 })
    await hear('button', 'Seat 3, Emre')
    await page.getByText('AUDIO ON').waitFor()
    await control.press('Speak', { person: 'emre', seconds: 30 })
    await hear('button', 'Seat 3, Emre, speaking')
    await control.press('Speak', { person: 'emre', seconds: 0 })
    await hear('button', 'Seat 3, Emre')

    await press('button', 'Seat 5')
    await press('button', 'Mute')
    await hasFocus('button', 'Unmute')

    await press('button', 'chat')
    await type('Merhaba')
    await enter()
    await hasFocus('button', 'chat')
    // Whoever is typing hears of it afterwards.
    await enter()
    await hasFocus('textbox', /^Type a message/)
    await control.press('Keep order', { room: 'Boş Oda', person: 'can', how: 'invite', seat: 7 })
    await hear('dialog', 'Seat Invitation')
    await type('Selam')
    await enter()
    await hasFocus('dialog', 'Seat Invitation')
    await leave()

    for (const [button, dialog] of [
      [/^messages, \d+ new$/, /^Chat/],
      [/^Listeners/, /people online$/],
      ['Seat 3, Emre', 'Emre'],
    ] as const) {
      await press('button', button)
      await hasFocus('dialog', dialog)
      await leave()
      await hasFocus('button', button)
    }

    await press('button', 'gift')
    await hasFocus('dialog', 'Send Gift')
    await press('button', 'Emre')
    await press('tab', 'Hot')
    await press('button', 'Rose, 10 coins')
    await press('button', 'Send, 10 coins')
    await hasFocus('button', 'Send again, 10 coins')
    await leave()

    await press('button', 'exit')
    await hasFocus('dialog', 'Leave this room?')
    await press('button', 'Exit')

    await press('tab', /^Chat/)
    await press('button', /^Ayşe/)
    await press('textbox', /^Type a message/)
    for (const text of ['Selam', 'Nasılsın?']) {
      await type(text)
      await press('button', 'Send')
      await hear('article', `You: ${text}`)
      await hasFocus('textbox', /^Type a message/)
      expect(await page.getByRole('textbox').inputValue()).toBe('')
    }
  }))
