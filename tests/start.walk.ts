import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { walk } from './walk'

const tabs = (page: Page) => page.getByRole('tab')

test('two people sign in, maintenance comes and goes, one of them is replaced', () =>
  walk(['ayse', 'can'], async ({ ayse, can, control, open }) => {
    await tabs(ayse).first().waitFor()
    await tabs(can).first().waitFor()
    expect(await tabs(ayse).count()).toBe(5)

    await control.press('Maintenance on')
    await ayse.getByText('Under Maintenance').waitFor()
    await can.getByText('Under Maintenance').waitFor()
    await control.press('Maintenance off')
    await tabs(ayse).first().waitFor()
    await tabs(can).first().waitFor()

    const tablet = await open('?as=other')
    await tablet.getByRole('button', { name: 'ayse' }).click()
    await tabs(tablet).first().waitFor()
    await ayse.getByRole('heading', { name: 'Signed in on another device' }).waitFor()
    await ayse.getByRole('button', { name: 'OK' }).click()
    await ayse.getByRole('button', { name: 'Log In' }).waitFor()
    expect(await tabs(can).count()).toBe(5)
  }))
