import { expect, test } from 'vitest'
import { readNotice } from './steps'
import { walk } from './walk'

test('a new person signs up by phone number and is still signed in after a reload', () =>
  walk([], async ({ control, open }) => {
    const page = await open('?as=one')
    const press = (name: string | RegExp) => page.getByRole('button', { name }).click()

    await page.getByText('New here? Sign up').click()
    await press('Select country, +1')
    await press('Turkey +90')
    await page.getByPlaceholder('Phone number').fill('0555 123 45 67')
    await press('Send OTP')

    await page.getByText('+90 ******4567').waitFor()
    // The focus moves on with each digit, and after a wrong code back to the first box.
    await page.getByLabel('Verify Number 1/6').click()
    await page.keyboard.type('000000')
    await press('Verify & Continue')
    await readNotice(page, 'The code you entered is incorrect.')
    await expect.poll(() => page.getByLabel('Verify Number 1/6').inputValue()).toBe('')
    await page.keyboard.type(control.codeFor('+905551234567') ?? 'no code')
    await press('Verify & Continue')

    await page.getByPlaceholder('Choose a nickname').fill('Can')
    await page.getByPlaceholder('Create a password').fill('Abcde1')
    await page.getByPlaceholder('Re-enter your password').fill('Abcde1')
    // Going back costs no answer, and the country is that of the number.
    await press('Back')
    await press('Verify & Continue')
    await page.getByRole('button', { name: 'Country, Turkey' }).waitFor()
    await press(/^Date of Birth/)
    await press('Done')
    await press('Create Account')

    // A taken nickname costs neither the form nor the proven number.
    await page.getByText('This username is already taken. Try another one.').waitFor()
    await press('OK')
    await page.getByPlaceholder('Choose a nickname').fill('Defne')
    await press('Create Account')
    await press('Get Started')

    const profileTab = page.getByRole('tab', { name: 'Profile' })
    await profileTab.waitFor()
    await page.reload()
    await profileTab.waitFor()
  }))
