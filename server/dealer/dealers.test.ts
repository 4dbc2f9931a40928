/*
 * Runs a whole server and speaks to it as signed-in visitors, above all Burak, the dealer, and
 * Ayşe, who buys from him and for a while sells for him. The tests follow a package from offer to
 * sale, the appointing and leaving of sellers, and the search in histories. They lean on the
 * sample data, so numbers such as 45 sales change with it.
 */
import type { AppNotification } from '@protocol/notifications'
import { beforeEach, expect, test } from 'vitest'
import { signIn, type Visitor } from '../room/visitor'
import { type RunningServer, startServer } from '../startServer'

let server: RunningServer
let [burak, ayse] = [] as unknown as [Visitor, Visitor]

// A new server for each test, on any free port, so that nothing one test changes reaches the next.
// Vitest calls the returned function after the test.
beforeEach(async () => {
  server = await startServer({ port: 0 })
  burak = await signIn(server.address, 'burak')
  ayse = await signIn(server.address, 'ayse')
  return () => server.stop()
})

const get = async (path: string, who = burak) => (await who.send('GET', path)).data
const marketOf = async (search: string) =>
  (await get(`/coindealer/market?page=1&limit=50&search=${search}`, ayse)).packages

test('what a dealer offers is found, counted and gone when they say so', async () => {
  const mini = { packageName: ' Mini ', coins: 1000, discountPercent: 10, description: 'For one rose.' }
  await burak.send('POST', '/coindealer/packages', mini)
  const found = (await marketOf('burak')).find(({ packageName }: { packageName: string }) => packageName === 'Mini')
  // Ten percent off 0.12 for a thousand coins is 0.108. The name has lost its spaces.
  expect(found).toMatchObject({ coins: 1000, priceUSD: 0.108, discountPercent: 10, dealer: { username: 'Burak' } })

  await get(`/coindealer/market/${burak.id}`, ayse)
  await ayse.send('POST', `/coindealer/market/packages/${found._id}/click`)
  // The sale below carries this PIN, so it has to be set first.
  await burak.send('PUT', '/coindealer/pin', { pin: '482913' })
  const sale = { recipientId: ayse.id, coins: 900, pin: '482913', packageId: found._id }
  await burak.send('POST', '/coindealer/transfer', sale)
  const own = async () => (await get('/coindealer/packages/mine')).packages
  // The stats count the 900 coins sent, not the 1,000 of the package.
  const stats = { views: 1, clicks: 1, transfers: 1, totalCoinsTransferred: 900 }
  expect((await own()).at(-1)).toMatchObject({ stats, isFeatured: false })

  // One star moves. A whole package empties what is missing.
  await burak.send('PUT', `/coindealer/packages/${found._id}`, { isFeatured: true })
  // Without a discount 2,000 coins cost twice 0.12. The stats and the star outlast the change.
  await burak.send('PUT', `/coindealer/packages/${found._id}`, { packageName: 'Mini', coins: 2000 })
  const all = await own()
  expect(all.filter(({ isFeatured }: { isFeatured: boolean }) => isFeatured)).toMatchObject([
    { packageName: 'Mini', priceUSD: 0.24, discountPercent: 0, description: '', stats },
  ])
  for (const broken of [{ discountPercent: 91 }, { coins: 0 }, { packageName: ' ' }]) {
    expect((await burak.send('POST', '/coindealer/packages', { ...mini, ...broken })).error).toBe('VALIDATION_ERROR')
  }

  await burak.send('PUT', '/coindealer/contact', { telegram: ' burak ', whatsapp: '' })
  // An empty contact is dropped, not kept as an empty text.
  expect((await get(`/coindealer/market/${burak.id}`, ayse)).dealer.coindealerInfo.contactMethods).toEqual({
    telegram: 'burak',
  })
  await burak.send('PUT', '/coindealer/visibility', { isPubliclyListed: false })
  expect(await marketOf('burak')).toEqual([])
  expect((await ayse.send('GET', `/coindealer/market/${burak.id}`)).status).toBe(404)
})

test('three people may sell for a dealer, who hear of it, until one side has enough', async () => {
  // Gives the error, or undefined when the appointment went through.
  const appoint = async (playerId: string, dailyLimit?: number) =>
    (await burak.send('POST', '/coindealer/sellers', { playerId, dailyLimit })).error
  const panelOf = (who: Visitor) => who.send('GET', '/coindealer/seller/me')
  expect(await appoint('1000001', -5)).toBe('INVALID_LIMIT')
  expect(await appoint('1000001', 1000)).toBeUndefined()
  expect((await panelOf(ayse)).data).toMatchObject({ dealer: { username: 'Burak' }, myDailyLimit: 1000 })
  // Burak has three sellers by now, so the other four errors show that their checks come before
  // the limit.
  const refusals = {
    ...{ Can: 'USER_NOT_FOUND', '1000009': 'SELF_SELLER', '2000000': 'TARGET_IS_DEALER' },
    ...{ '1000010': 'ALREADY_YOURS', '1000002': 'SELLER_LIMIT' },
  }
  // Object.entries puts keys that are whole numbers first, in rising order, so Can comes last. As
  // nobody here is appointed, the order makes no difference.
  for (const [playerId, error] of Object.entries(refusals)) expect(await appoint(playerId)).toBe(error)

  await burak.send('PUT', `/coindealer/sellers/${ayse.id}`, { dailyLimit: null })
  expect((await panelOf(ayse)).data.myDailyLimit).toBeUndefined()
  await burak.send('DELETE', `/coindealer/sellers/${ayse.id}`)
  expect((await panelOf(ayse)).error).toBe('NOT_SELLER')
  const news: AppNotification[] = (await get('/notifications?page=1&limit=2', ayse)).notifications
  expect(news).toMatchObject([{ i18nKey: 'coinSellerRemoved' }, { i18nKey: 'coinSellerAdded' }])

  const selin = await signIn(server.address, 'selin')
  await selin.send('DELETE', '/coindealer/seller/me')
  expect((await get('/auth/me', selin)).user.businessRoles).toEqual([])
  // Of three sellers Ayşe was dismissed and Selin left.
  expect((await get('/coindealer/sellers')).sellers).toHaveLength(1)
})

test('histories are sought by name, number and day', async () => {
  const total = async (query: string, who = burak, path = '/coindealer/transfer/history') =>
    (await get(`${path}?page=1&limit=20&${query}`, who)).pagination.total
  const now = Date.now()
  const startDate = new Date(now - 10 * 86_400_000).toISOString()
  const [all, ofAyse, latest] = [
    await total(''),
    await total('search=ay%C5%9Fe'),
    await total(`startDate=${startDate}`),
  ]
  // The sales from the start date on and those up to it add up to all, so none is lost or counted
  // twice.
  expect([all, await total('search=1000001'), latest + (await total(`endDate=${startDate}`))]).toEqual([45, ofAyse, 45])
  expect(ofAyse).toBeGreaterThan(0)
  expect(await total('', await signIn(server.address, 'selin'), '/coindealer/seller/history')).toBe(6)
  expect(await total('search=deniz', burak, '/economy/coindealer/incoming-transfers')).toBe(2)
})
