import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { press } from './steps'
import { walk } from './walk'

test('back closes whatever lies on top: the notice, the sheets, then the page', () =>
  walk(['ayse'], async ({ ayse }) => {
    const notice = ayse.getByRole('dialog', { name: 'Hi' })
    const first = ayse.getByRole('dialog', { name: 'First sheet' })
    const second = ayse.getByRole('dialog', { name: 'Second sheet' })
    const gone = { state: 'detached' } as const

    await ayse.getByRole('tab').first().waitFor()
    await ayse.evaluate("go('Gallery', { section: 'sheets' })")
    const opener = ayse.getByRole('button', { name: 'Two above each other' })
    await opener.click()
    await ayse.getByRole('button', { name: 'Open a second sheet' }).click()
    await second.waitFor()

    await ayse.evaluate("void dialog.tell({ title: 'Hi' })")
    await notice.waitFor()
    await ayse.keyboard.press('Escape')
    await notice.waitFor(gone)
    expect(await second.isVisible()).toBe(true)

    await ayse.keyboard.press('Escape')
    await second.waitFor(gone)
    expect(await first.isVisible()).toBe(true)

    // The browser's own button does the same, again and again.
    await ayse.goBack()
    await first.waitFor(gone)
    expect(await opener.isVisible()).toBe(true)
    for (const next of [ayse.getByRole('button', { name: 'Sheets' }), ayse.getByRole('tab').first()]) {
      // The app catches each press by a step ahead, which takes a moment.
      await ayse.waitForFunction(() => history.state === 'spare')
      await ayse.goBack()
      await next.waitFor()
    }
  }))

test('whoever goes on to another page finds their sheet again on the way back', () =>
  walk(['ayse'], async ({ ayse }) => {
    const sheet = ayse.getByRole('dialog', { name: 'First sheet' })
    const wish = ayse.getByPlaceholder('Your wish')
    await ayse.getByRole('tab').first().waitFor()
    await ayse.evaluate("go('Gallery', { section: 'sheets' })")
    await ayse.getByRole('button', { name: 'Two above each other' }).click()
    await sheet.waitFor()
    await ayse.evaluate("void dialog.prompt({ title: 'Wish', placeholder: 'Your wish', submit: () => {} })")
    await wish.fill('A longer evening')
    // An input method closes its suggestions with the same key, and the app hears only its end.
    const inspect = await ayse.context().newCDPSession(ayse)
    const key = { key: 'Escape', code: 'Escape' }
    await inspect.send('Input.dispatchKeyEvent', { ...key, type: 'rawKeyDown', windowsVirtualKeyCode: 229 })
    await inspect.send('Input.dispatchKeyEvent', { ...key, type: 'rawKeyDown', autoRepeat: true })
    await inspect.send('Input.dispatchKeyEvent', { ...key, type: 'keyUp', windowsVirtualKeyCode: 27 })

    // As a notice does.
    await ayse.evaluate("go('About')")
    await wish.waitFor({ state: 'hidden' })
    await ayse.getByRole('button', { name: 'Clear Cache' }).waitFor()
    expect(await sheet.isVisible()).toBe(false)
    await ayse.keyboard.press('Escape')
    await wish.waitFor()
    expect([await wish.inputValue(), await sheet.isVisible()]).toEqual(['A longer evening', true])

    // A room lies above all pages, and its door asks there.
    const password = ayse.getByPlaceholder('Enter room password')
    await ayse.evaluate(`(async () => {
      const { rooms } = await call('GET /voice/rooms/hot', { page: 1, limit: 50 })
      room.enterRoom(rooms.find(({ hasPassword }) => hasPassword)._id)
    })()`)
    await password.fill('abc')
    expect(await wish.isVisible()).toBe(false)
    await ayse.evaluate('room.minimizeRoom()')
    await wish.waitFor()
    await ayse.evaluate("go('About')")
    expect(await password.isVisible()).toBe(false)
    await press(ayse, 'Return to room')
    await password.waitFor()
    await press(ayse, 'Leave')
    await ayse.keyboard.press('Escape')
    await wish.waitFor()
  }))

test('whoever comes back from a page or a room goes on where they were', () =>
  walk(['ayse'], async ({ ayse }) => {
    const hasFocus = (button: Locator) =>
      expect.poll(() => button.evaluate((element) => element === document.activeElement)).toBe(true)
    const room = ayse.getByRole('button', { name: /^On İki,/ })
    await ayse.getByRole('tab', { name: 'Turkey' }).click()
    await room.click()
    await ayse.getByRole('button', { name: 'exit' }).focus()
    await ayse.keyboard.press('Escape')
    await hasFocus(room)
    await room.click()
    await press(ayse, 'exit')
    await press(ayse, 'Exit')
    await hasFocus(room)

    await ayse.evaluate("go('Settings')")
    const about = ayse.getByRole('button', { name: 'About' })
    await about.click()
    await ayse.getByRole('button', { name: 'Clear Cache' }).waitFor()
    await ayse.keyboard.press('Escape')
    await hasFocus(about)

    // Where there is no mouse, a frame only helps with keys. Browsers draw one whenever somebody has typed.
    const frame = () => about.evaluate((element) => getComputedStyle(element).outlineStyle)
    const inspect = await ayse.context().newCDPSession(ayse)
    await inspect.send('Emulation.setTouchEmulationEnabled', { enabled: true })
    await ayse.evaluate("go('Search')")
    await ayse.getByRole('textbox').fill('Can')
    await ayse.goBack()
    await hasFocus(about)
    // To another app, only the window loses the focus.
    await about.dispatchEvent('blur')
    expect(await frame()).toBe('none')
    await ayse.keyboard.press('Tab')
    await ayse.keyboard.press('Shift+Tab')
    await hasFocus(about)
    expect(await frame()).toBe('auto')
  }))

test('the field somebody types in stays in view when the keyboard takes its room', () =>
  walk(['can'], async ({ can }) => {
    await can.getByRole('tab').first().waitFor()
    await can.evaluate("go('Security')")
    await can.getByRole('button', { name: 'Delete account' }).click()
    const field = can.getByPlaceholder('Additional feedback (optional)')
    await field.click()
    await can.setViewportSize({ width: 360, height: 380 })
    const isInView = (input: Element) => {
      const { left, bottom } = input.getBoundingClientRect()
      return document.elementFromPoint(left + 9, bottom - 9) === input
    }
    await expect.poll(() => field.evaluate(isInView)).toBe(true)

    // A phone's browser lays its keyboard over the page instead.
    await can.setViewportSize({ width: 360, height: 852 })
    await can.evaluate("go('Gallery', { section: 'lists' })")
    await can.getByRole('button', { name: 'A hundred rows in pages of 20' }).click()
    const row = can.getByRole('dialog').getByText('1', { exact: true })
    await row.waitFor()
    await can.evaluate(`
      Object.defineProperty(visualViewport, 'height', { value: 450 })
      visualViewport.dispatchEvent(new Event('resize'))`)
    await expect.poll(async () => (await row.boundingBox())?.y).toBeLessThan(400)
  }))
