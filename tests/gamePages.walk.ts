import { expect, test } from 'vitest'
import { press } from './steps'
import { walk } from './walk'

test('pages of games know who plays and nothing else of the app, what is missing is said; a site keeps to its frame', () =>
  walk(['can'], async ({ can }) => {
    await can.getByRole('tab', { name: 'Games' }).waitFor()
    const { origin, port } = new URL(can.url())
    const open = async (gameUrl: string) => {
      await can.evaluate(`go('Game', ${JSON.stringify({ gameUrl })})`)
      return can.frameLocator('iframe')
    }

    const slots = await open(`${origin}/games/fruit-slots/`)
    await slots.getByRole('button', { name: 'Spin' }).waitFor()
    await slots.getByText('1,000').waitFor()
    const storage = slots.locator('body').evaluate(() => window.localStorage.length)
    await expect(storage).rejects.toThrow('sandbox')

    // An advert may lead anywhere. Whoever has the token has the account.
    const page = slots.locator('body')
    const token = new URL((await can.locator('iframe').getAttribute('src')) ?? '').searchParams.get('token')
    expect(await page.evaluate(() => Reflect.get(window, 'YUVO').token)).toBe(token)
    await page.evaluate((_body, site) => location.assign(site), `http://127.0.0.1:${port}/stand-ins/guide/`)
    await slots.getByText('A room people come back to').waitFor()
    expect(await page.evaluate(() => window.name)).not.toContain(token)

    await open(`http://127.0.0.1:${port}/games/fruit-slots/`)
    await can.getByText('Games coming soon').waitFor()
    expect(await can.locator('iframe').count()).toBe(0)

    await open(`${origin}/games/flat/`)
    await can.getByText('Device doesn’t support games').waitFor()

    await can.route('**/games/pirate-king/**', (route) => route.fulfill({ status: 503 }))
    const pirates = await open(`${origin}/games/pirate-king/`)
    await can.getByText('Games coming soon').waitFor()
    await can.unrouteAll()
    await press(can, 'Retry')
    await pirates.getByRole('button', { name: 'Spin' }).waitFor()

    await can.getByRole('button', { name: 'Back', exact: true }).last().click()
    await can.getByRole('tab', { name: 'Games' }).waitFor()

    // A site that could take the whole tab would ask people there to log in again.
    await can.evaluate(`go('WebViewScreen', { url: 'http://127.0.0.1:${port}/stand-ins/guide/' })`)
    const link = can.frameLocator('iframe').getByRole('link', { name: 'Questions' })
    await link.evaluate((element) => element.setAttribute('target', '_top'))
    await link.click()
    // Nor may it give another name than its own.
    await link.evaluate(() => {
      for (const address of [location.href, 'https://yuvolive.com/'])
        parent.postMessage(JSON.stringify({ address }), '*')
    })
    await can.getByText('127.0.0.1', { exact: true }).waitFor()
    expect(await can.getByText('yuvolive.com').count()).toBe(0)
    await press(can, 'Back')
    await can.getByRole('tab', { name: 'Games' }).waitFor()
  }))
