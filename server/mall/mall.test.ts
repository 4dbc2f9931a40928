import type { InventoryItem, MallItemType, RewardStock, StoreItem } from '@protocol/mall'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { signIn, startForTwo, type Visitor } from '../rooms/visitor'
import type { RunningServer } from '../startServer'

let server: RunningServer
let can: Visitor
let ayse: Visitor

beforeAll(async () => {
  ;({ server, ayse, can } = await startForTwo())
})
afterAll(() => server.stop())

const wallet = async ({ send }: Visitor) => {
  const { yuvoCoins, diamonds, usdWithdrawable } = (await send('GET', '/economy/wallet')).data.wallet
  return { yuvoCoins, diamonds, usdWithdrawable }
}
const sold = async (type: MallItemType, name: string) => {
  const items: StoreItem[] = (await can.send('GET', `/mall/store?type=${type}`)).data.items
  return items.find((item) => item.name === name)?._id
}
const frames = async ({ send }: Visitor) => {
  const items: InventoryItem[] = (await send('GET', '/mall/inventory?itemType=frame')).data.items
  return items.map(({ storeItem, isEquipped }) => `${storeItem?.name}${isEquipped ? ', worn' : ''}`)
}

test('the shop: a repeated key pays once, a refusal moves nothing, one frame is worn at a time', async () => {
  const buy = (storeItemId?: string, idempotencyKey?: string) =>
    can.send('POST', '/mall/store/buy', { storeItemId, idempotencyKey })
  const ring = await sold('frame', 'Ring')
  await buy(ring, 'ring')
  expect((await buy(ring, 'ring')).data.newBalance).toBe(500)
  expect(await buy(await sold('frame', 'Comet'))).toMatchObject({
    error: 'INSUFFICIENT_COINS',
    data: { required: 3000, available: 500 },
  })
  expect(await frames(can)).toEqual(['Ring'])
  expect(await wallet(can)).toMatchObject({ yuvoCoins: 500 })

  await buy(await sold('frame', 'First days'))
  for (const { _id } of (await can.send('GET', '/mall/inventory?itemType=frame')).data.items) {
    await can.send('POST', '/mall/inventory/equip', { inventoryItemId: _id, itemType: 'frame' })
  }
  expect(await frames(can)).toEqual(['Ring', 'First days, worn'])
  await can.send('POST', '/mall/inventory/unequip', { itemType: 'frame' })
  expect(await frames(can)).toEqual(['Ring', 'First days'])

  expect((await buy(await sold('room_image', 'Photo pack'))).data).toEqual({ newBalance: 200, quota: 15 })
})

test('gifts from the shop and of rewards reach the other person, as long as there are any', async () => {
  const gift = { storeItemId: await sold('frame', 'Laurel'), recipientId: can.id }
  expect((await ayse.send('POST', '/mall/store/send', gift)).data.newBalance).toBe(100)
  expect((await ayse.send('POST', '/mall/store/send', gift)).error).toBe('INSUFFICIENT_COINS')

  const stock: RewardStock[] = (await ayse.send('GET', '/rewards/stock')).data.stock
  const stockId = stock.find(({ kind, quantity }) => kind === 'frame' && quantity === 2)?._id
  const answers = []
  for (let i = 0; i < 3; i++) answers.push(await ayse.send('POST', '/rewards/send', { stockId, recipientId: can.id }))
  expect(answers.map(({ error }) => error)).toEqual([undefined, undefined, 'ITEM_NOT_FOUND'])
  expect((await frames(can)).slice(-3)).toEqual(['Laurel', 'Comet', 'Comet'])
})

test('diamonds and beans become coins, and large transfers to a dealer wait', async () => {
  const leyla = await signIn(server.address, 'leyla')
  await server.control.press('Give or take', { person: 'leyla', coins: 0, diamonds: 100, beans: 700 })
  const burak = await signIn(server.address, 'burak')
  const transfer = async (coindealerPlayerId: string, amount: number) =>
    (await leyla.send('POST', '/economy/transfer/coindealer', { coindealerPlayerId, amount, source: 'personal' })).error

  const conversion = { diamonds: 100, idempotencyKey: 'all' }
  await leyla.send('POST', '/economy/diamonds/convert', conversion)
  expect((await leyla.send('POST', '/economy/diamonds/convert', conversion)).error).toBeUndefined()
  expect((await leyla.send('POST', '/economy/diamonds/convert', { diamonds: 1 })).error).toBe('INSUFFICIENT_BALANCE')
  const load = { amount: 12, source: 'personal' }
  expect((await leyla.send('POST', '/economy/coins/load-self', load)).data).toEqual({ coinsAdded: 100_000 })
  expect(await wallet(leyla)).toEqual({ yuvoCoins: 101_050, diamonds: 0, usdWithdrawable: 688 })

  expect(await transfer(can.id, 80)).toBe('NOT_A_DEALER')
  expect(await transfer(burak.id, 80)).toBeUndefined()
  expect(await transfer(burak.id, 600)).toBeUndefined()
  expect(await transfer(burak.id, 600)).toBe('INSUFFICIENT_BALANCE')
  expect(await wallet(leyla)).toMatchObject({ usdWithdrawable: 8 })
  expect(await wallet(burak)).toMatchObject({ usdWithdrawable: 80 })
  const { transactions } = (await leyla.send('GET', '/economy/transactions/history')).data
  expect(transactions[0]).toMatchObject({ type: 'usd_transfer_to_coindealer', status: 'pending' })
})
