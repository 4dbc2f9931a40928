import { test } from 'vitest'
import { press } from './steps'
import { walk } from './walk'

test('a new language, currency or layout shows on every open page, and is kept', () =>
  walk(['ayse'], async ({ ayse, control }) => {
    const see = (text: string) => ayse.getByText(text, { exact: true }).last().waitFor()
    const choose = (name: string) => ayse.getByRole('radio', { name }).click()
    const readTitle = (name: string) => ayse.getByRole('heading', { name, exact: true }).waitFor()

    await ayse.getByRole('tab', { name: 'Profile' }).click()
    await press(ayse, 'Settings')
    await press(ayse, /^System Settings/)
    await press(ayse, /International$/)
    await choose('Türkiye')
    await press(ayse, 'Back')
    await see('🇹🇷 Türkiye')
    await press(ayse, /Grid/)
    await choose('Slim List')
    await press(ayse, 'Back')
    await see('Slim List')
    await press(ayse, 'Back')

    await press(ayse, 'Language')
    await choose('العربية')
    await choose('Türkçe')
    await readTitle('Dil')
    await press(ayse, 'Geri')
    await readTitle('Ayarlar')

    // The rates come with the settings, which fail at first.
    await control.press('Answer in place of a call', { call: 'GET /app/settings' })
    await ayse.reload()
    await ayse.getByRole('tab', { name: 'Profil' }).waitFor()
    await ayse.evaluate("go('SystemSettings')")
    await see('İnce Liste')
    await see('🇹🇷 Türkiye')
  }))
