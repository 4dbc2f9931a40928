import { expect, test } from 'vitest'
import { press } from './steps'
import { walk } from './walk'

test('on a slow line effects are seen all the same, and those that never come make way', () =>
  walk([], async ({ open }) => {
    const page = await open('?gallery=vehicles')
    await page.getByText('Gone').waitFor()
    await page.route('**/horse.webp', async (route) => {
      // Longer than it is to be seen.
      await page.waitForTimeout(6000)
      await route.continue()
    })
    await press(page, 'Picture')
    await page.locator('img[src^=blob]').waitFor()
    const start = Date.now()
    await page.getByText('Gone').waitFor()
    expect(Date.now() - start).toBeGreaterThan(3000)

    await page.clock.install()
    await page.route('**/art/**', () => {})
    for (const [section, name] of [
      ['vehicles', 'SVGA'],
      ['vehicles', 'Picture'],
      ['films', 'Moving picture'],
    ]) {
      await page.goto(`${new URL(page.url()).origin}/?gallery=${section}`)
      await press(page, name ?? '')
      await page.getByText(/Gone|Over/).waitFor({ state: 'detached' })
      await page.clock.runFor(25_000)
      await page.getByText(/Gone|Over/).waitFor()
    }
  }))

test('a page whose file is lost opens later, and a newer version of the app takes the place of this one', () =>
  walk([], async ({ open }) => {
    const page = await open('?as=other')
    const signUp = page.getByText('New here? Sign up')
    const file = '**/PhoneEntryScreen-*'
    await page.route(file, (route) => route.abort())
    await signUp.click()
    await page.getByText('Network error. Check your connection and try again.').waitFor()
    await press(page, 'Back')

    await page.route(file, (route) => route.fulfill({ status: 404 }))
    await signUp.click()
    await page.getByText('A new version of YuvoLive is available.').waitFor()
    await page.unroute(file)
    await press(page, 'Retry')
    await signUp.click()
    await page.getByText('Send OTP').waitFor()

    // Without its first file there is no app that could say so.
    await page.route('**/*.js', (route) => route.abort())
    await page.reload()
    await page.getByText('Network error.').waitFor()
    await page.unroute('**/*.js')
    await press(page, 'Retry')
    await signUp.waitFor()
  }))
