import { expect, test } from 'vitest'
import { walk } from './walk'

test('every shared widget draws, also when nobody is signed in', () =>
  walk([], async ({ open }) => {
    const page = await open('?gallery')
    const contents = page.getByRole('heading', { name: 'Gallery', exact: true })
    await contents.waitFor()

    // The first button leads back.
    const buttons = page.getByRole('button')
    expect(await buttons.count()).toBeGreaterThan(10)
    for (let section = 1; section < (await buttons.count()); section++) {
      await buttons.nth(section).click()
      await contents.waitFor({ state: 'detached' })
      // Some examples have one too.
      await page.getByRole('button', { name: 'Back', exact: true }).first().click()
      await contents.waitFor()
    }

    await page.getByText('People', { exact: true }).click()
    await page.getByText('Nehir').first().waitFor()
  }))
