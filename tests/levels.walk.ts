import { test } from 'vitest'
import { walk } from './walk'

test('a purchase lifts the level: people read of both, one after the other, and find what the level has brought', () =>
  walk(['ayse'], async ({ ayse }) => {
    await ayse.getByRole('tab', { name: 'Profile' }).click()
    await ayse.getByRole('button', { name: 'User Level' }).click()
    await ayse.getByText('Need 300 EXP to upgrade').waitFor()

    await ayse.evaluate("go('Mall')")
    await ayse.getByRole('tab', { name: 'Frames' }).click()
    await ayse.getByRole('group', { name: 'Golden Laurel' }).getByRole('button', { name: 'Buy' }).click()
    await ayse.getByRole('dialog', { name: 'Confirm Buy' }).getByRole('button', { name: 'Buy' }).click()
    await ayse.getByRole('dialog', { name: 'Success' }).getByRole('button', { name: 'OK' }).click()

    const news = ayse.getByRole('dialog', { name: 'You reached Lv.63!' })
    await news.getByRole('button', { name: 'Open Inventory' }).click()
    await ayse.getByRole('heading', { name: 'My Items' }).waitFor()
    await ayse.getByRole('group', { name: 'Halo' }).waitFor()

    // The shop is where she left it.
    await ayse.goBack()
    await ayse.getByRole('heading', { name: 'Mall', exact: true }).waitFor()
    await ayse.goBack()
    await ayse.getByText('Need 64,000 EXP to upgrade').waitFor()
  }))
