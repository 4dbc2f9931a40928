import type { Page } from 'playwright-core'
import { test } from 'vitest'
import { press } from './steps'
import { walk } from './walk'

/** What shows that a tab has its rows. */
const tabs: Record<string, (page: Page) => Promise<void>> = {
  Feed: (page) => page.getByRole('article').first().waitFor(),
  Games: (page) => page.getByRole('button', { name: 'Yuvo Ludo' }).waitFor(),
  Chat: (page) => page.getByRole('button', { name: /^Elif/ }).first().waitFor(),
  Profile: (page) => page.getByRole('button', { name: 'Mall' }).waitFor(),
}

// Most of all for `npm run test:dev`: there it fails on whatever React finds wrong.
test('each tab opens, the mall, the notifications and a room', () =>
  walk(['ayse'], async ({ ayse }) => {
    await ayse.getByRole('button', { name: 'Notifications' }).click()
    await ayse.getByRole('button', { name: 'Delete', exact: true }).first().waitFor()
    await ayse.goBack()
    for (const [name, isDrawn] of Object.entries(tabs)) {
      await ayse.getByRole('tab', { name }).click()
      await isDrawn(ayse)
    }
    await press(ayse, 'Mall')
    await ayse.getByRole('group', { name: 'Bicycle' }).waitFor()
    await ayse.goBack()
    await ayse.getByRole('tab', { name: 'Home' }).click()
    await press(ayse, 'On İki')
    await ayse.getByRole('button', { name: /^Seat 3/ }).waitFor()
  }))
