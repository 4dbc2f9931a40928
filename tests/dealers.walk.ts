import { test } from 'vitest'
import { press, readNotice } from './steps'
import { walk } from './walk'

test('a dealer makes up a PIN for the first sale, and the coins are there at once', () =>
  walk(['burak', 'ayse'], async ({ burak, ayse }) => {
    await ayse.getByRole('tab', { name: 'Profile' }).click()
    await ayse.getByText('1K', { exact: true }).waitFor()

    await burak.getByRole('tab', { name: 'Profile' }).click()
    await press(burak, 'Creator Hub')
    await press(burak, 'Transfer')
    await burak.getByLabel('Player ID or Username').fill('1000001')
    await press(burak, 'Search User')
    await burak.getByLabel('Coins to Send').fill('500')
    await press(burak, 'Send Coins')
    await burak.getByText('Send 500 coins to Ayşe?').waitFor()
    await press(burak, 'Yes, Continue')
    await burak.getByLabel('Create Transfer PIN').fill('482913')
    await burak.getByLabel('Enter PIN Again').fill('482913')
    await readNotice(burak, '500 coins sent to Ayşe')
    await burak.getByText('249.5K', { exact: true }).last().waitFor()
    await ayse.getByText('1.5K', { exact: true }).waitFor()
  }))
