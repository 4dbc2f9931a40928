import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { walk } from './walk'

/** The last tab of the bar. Pages have tabs of their own. */
const profileTab = (page: Page) => page.getByRole('tab', { name: 'Profile' })

test('two people sign in, maintenance comes and goes, one of them is replaced', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control, open }) => {
    await profileTab(ayse).waitFor()
    await profileTab(can).waitFor()

    await control.press('Maintenance on')
    await ayse.getByText('Under Maintenance').waitFor()
    await can.getByText('Under Maintenance').waitFor()
    await control.press('Maintenance off')
    await profileTab(ayse).waitFor()
    await profileTab(can).waitFor()

    const tablet = await open('?as=other')
    await tablet.getByRole('button', { name: 'ayse' }).click()
    await profileTab(tablet).waitFor()
    await ayse.getByRole('heading', { name: 'Signed in on another device' }).waitFor()
    await ayse.getByRole('button', { name: 'OK' }).click()
    await ayse.getByRole('button', { name: 'Log In' }).waitFor()
    expect(await profileTab(can).isVisible()).toBe(true)

    // Whoever comes back from maintenance can do without the room they were in.
    await control.press('Maintenance on')
    await can.getByText('Under Maintenance').waitFor()
    await control.press('Change settings', { appVersion: '9.9.9' })
    await control.press('Maintenance off')
    await can.getByText('Update Required').waitFor()
  }))
