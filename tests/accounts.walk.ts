import type { Page } from 'playwright-core'
import { test } from 'vitest'
import { walk } from './walk'

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click()

test('a forgotten password gives way to a new one, with a code sent to the phone; also for whoever is in', () =>
  walk([], async ({ control, open }) => {
    const page = await open('?as=one')
    const typeCode = async () => {
      await page.getByLabel('Verify Number 1/6').click()
      await page.keyboard.type(control.codeFor('+905550000001') ?? 'no code')
      await press(page, 'Verify & Continue')
      await page.getByRole('heading', { name: 'Reset Password' }).waitFor()
    }
    const typePassword = async (password: string) => {
      for (const name of ['New Password', 'Confirm Password']) await page.getByRole('textbox', { name }).fill(password)
    }
    await page.getByText('Forgot Password?').click()
    await press(page, 'Select country, +1')
    await press(page, 'Turkey +90')
    await page.getByPlaceholder('Phone number').fill('555 000 00 01')
    await press(page, 'Send OTP')
    await typeCode()

    await typePassword('Abcdefg1')
    // A failure costs neither the texts nor the proven number.
    await control.press('Refuse the next phone token')
    await press(page, 'Reset Password')
    await page.getByText(/^Your phone verification has expired/).waitFor()
    await press(page, 'OK')
    await press(page, 'Reset Password')
    await page.getByRole('tab', { name: 'Profile' }).click()

    // The number is known, and nobody has to sign in anew.
    await press(page, 'Settings')
    await press(page, 'Change Password')
    await page.getByText('Forgot Password?').click()
    await typeCode()
    await typePassword('Abcdefg2')
    // Signing in with it tells that it is new.
    await control.press('Carry out, but lose the answer', { call: 'POST /auth/forgot-password', answer: 'broken' })
    await press(page, 'Reset Password')
    await page.getByText('Your password has been updated.').waitFor()
    await press(page, 'OK')
    await page.getByRole('button', { name: 'Log Out' }).waitFor()
  }))

test('a banned person reads why and for how long, and gets out', () =>
  walk([], async ({ open }) => {
    const page = await open('?as=one')
    await page.getByPlaceholder('Email').fill('ban36@example.com')
    await page.getByPlaceholder('Password').fill('Yuvo1234')
    await press(page, 'Log In')
    await page.getByText('Your account is banned. Reason: Spam. Contact support for assistance.').waitFor()
    await press(page, 'OK')

    await page.getByText('You are banned for 2 days').waitFor()
    await page.getByText('Spam', { exact: true }).waitFor()
    await press(page, 'Logout')
    await page.getByPlaceholder('Email').waitFor()
    await page.reload()
    await page.getByPlaceholder('Email').waitFor()
  }))

test('whoever was banned while the app was closed reads why when it starts', () =>
  walk(['ayse'], async ({ ayse, control }) => {
    await ayse.getByRole('tab', { name: 'Profile' }).waitFor()
    const address = ayse.url()
    // Or a call of the first page is refused, and ends the session.
    await ayse.goto('about:blank')
    await control.press('Ban account', { person: 'ayse', hours: 30, reason: 'Spam', sendEvent: false })
    // Most have been away for longer than it lasts.
    await control.press('Access token expires now', { person: 'ayse' })
    await ayse.goto(address)
    await ayse.getByText('You are banned for 2 days').waitFor()
    await press(ayse, 'Logout')
    await ayse.getByPlaceholder('Email').waitFor()
  }))

test('whoever has come in with the wrong Google account gets out of the profile form, for good', () =>
  walk([], async ({ open }) => {
    const page = await open('?as=one')
    const choosing = page.waitForEvent('popup')
    await press(page, 'Google')
    const pelin = (await choosing).getByRole('button', { name: 'Pelin Yurt' })
    // The window closes with the press, which nobody can wait for there.
    await pelin.evaluate((button: HTMLElement) => void setTimeout(() => button.click()))
    const form = page.getByRole('heading', { name: 'Complete Profile' })
    await form.waitFor()
    await page.reload()
    await form.waitFor()

    await press(page, 'Back')
    await page.getByPlaceholder('Email').waitFor()
    await page.reload()
    await page.getByPlaceholder('Email').waitFor()
  }))
