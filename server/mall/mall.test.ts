/*
 * Runs the mall, VIP, special ID, reward and wallet routes against one started server that all
 * tests share. Their order matters, as purchases, levels and coins carry over: the Comet frame
 * bought in the first test is refused as owned in the second, worn in the fourth and gone in the
 * sixth. Time passes by pressing control buttons and not by waiting, and effects that come a
 * little later are polled.
 */
import type { InventoryItem, MallItemType, RewardStock, StoreItem } from '@protocol/mall'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { idOf } from '../people/samplePeople'
import { enterRoom, signIn, startForTwo, type Visitor } from '../room/visitor'
import type { RunningServer } from '../startServer'

let server: RunningServer
let can: Visitor
let ayse: Visitor
const roomId = idOf('Gece Sohbeti')

beforeAll(async () => {
  ;({ server, ayse, can } = await startForTwo())
})
afterAll(() => server.stop())

/**
 * Just these balances, so that toEqual does not depend on what else a wallet holds.
 */
const wallet = async ({ send }: Visitor) => {
  const { yuvoCoins, diamonds, usdWithdrawable } = (await send('GET', '/economy/wallet')).data.wallet
  return { yuvoCoins, diamonds, usdWithdrawable }
}
const coins = async (who: Visitor): Promise<number> => (await wallet(who)).yuvoCoins
/**
 * Gives the id of an item by its name, or undefined if the shop has none of that name.
 */
const sold = async (type: MallItemType, name: string) => {
  const items: StoreItem[] = (await can.send('GET', `/mall/store?type=${type}`)).data.items
  return items.find((item) => item.name === name)?._id
}
const inventory = async ({ send }: Visitor, type: MallItemType): Promise<InventoryItem[]> =>
  (await send('GET', `/mall/inventory?itemType=${type}`)).data.items
/**
 * Gives lines such as "Comet, worn". Copies that come with a VIP level have no storeItem and read
 * "of VIP".
 */
const frames = async (who: Visitor) =>
  (await inventory(who, 'frame')).map(
    ({ storeItem, isEquipped }) => `${storeItem?.name ?? 'of VIP'}${isEquipped ? ', worn' : ''}`,
  )
const profile = async (viewer: Visitor, { id }: Visitor) => (await viewer.send('GET', `/users/${id}`)).data.user
/**
 * Values left out take the defaults of the button's fields, such as 30 days for a VIP level.
 */
const press = (label: string, values: Record<string, string | number>) => server.control.press(label, values)

test('whatever is bought costs what it says, for oneself and for a friend', async () => {
  // The calls below cost 62,500 together: twice 600, twice 30,000, then 300 and 1000.
  await press('Give or take', { person: 'can', coins: 99_000 })
  const friend = { recipientId: ayse.id }
  const comet = await sold('frame', 'Comet')
  const calls: [path: string, body: object, price: number][] = [
    ['/mall/store/buy', { storeItemId: comet }, 600],
    ['/mall/store/send', { storeItemId: comet, ...friend }, 600],
    ['/vip/buy', { level: 1 }, 30_000],
    ['/vip/gift', { level: 1, ...friend }, 30_000],
    ['/special-id/purchase', { value: 'tr1122', patternCode: 'AABB', days: 7 }, 300],
    ['/special-id/gift', { patternCode: 'ABAB', days: 30, ...friend }, 1000],
  ]
  for (const [path, body, price] of calls) {
    const before = await coins(can)
    const { error } = await can.send('POST', path, body)
    // The path stands in both arrays so that a failure shows which call it was.
    expect([path, error, before - (await coins(can))]).toEqual([path, undefined, price])
  }
  // The Comet was sent to her and "of VIP" comes with the gifted level. The Neon Ring stays on:
  // getting a frame does not put it on.
  expect((await frames(ayse)).sort()).toEqual(['Comet', 'Neon Ring, worn', 'of VIP'])

  const [voucher] = (await ayse.send('GET', '/special-id/vouchers')).data.vouchers
  const claim = (value: string) => ayse.send('POST', `/special-id/vouchers/${voucher._id}/claim`, { value })
  // A wrong pattern does not use up the voucher: TR5555 is not ABAB, and TR1212 still goes
  // through. After that the voucher is gone.
  expect((await claim('TR5555')).error).toBe('PATTERN_MISMATCH')
  expect((await claim('TR1212')).data).toEqual({ value: 'TR1212' })
  expect((await claim('TR3434')).error).toBe('VOUCHER_NOT_FOUND')
})

test('what is refused costs nothing', async () => {
  // Without days this gives 30, which the test of the switches counts on.
  await press('Set VIP level', { person: 'can', level: 2 })
  const before = await coins(can)
  const tries: [path: string, body: object, error: string][] = [
    ['/mall/store/buy', { storeItemId: await sold('frame', 'Comet') }, 'ITEM_ALREADY_OWNED'],
    ['/mall/store/buy', { storeItemId: await sold('frame', 'Phoenix') }, 'INSUFFICIENT_COINS'],
    ['/vip/buy', { level: 1 }, 'VIP_LEVEL_TOO_LOW'],
    ['/vip/gift', { level: 1, recipientId: (await signIn(server.address, 'zeynep')).id }, 'VIP_LEVEL_TOO_LOW'],
    ['/special-id/purchase', { value: 'TR8800', patternCode: 'AABB', days: 7 }, 'ID_TAKEN'],
    ['/special-id/purchase', { value: 'TR7777', patternCode: 'AAAA', days: 7 }, 'PRICE_NOT_FOUND'],
  ]
  // One after another, with the coins compared once at the end, so a charge by any of them would
  // show.
  for (const [path, body, error] of tries) expect((await can.send('POST', path, body)).error).toBe(error)
  expect(await coins(can)).toBe(before)
})

test('of two who buy an ID at the same moment, one gets it and one pays', async () => {
  const wish = { value: 'TR5522', patternCode: 'AABB', days: 7 }
  const before = (await coins(can)) + (await coins(ayse))
  const answers = await Promise.all([ayse, can].map(({ send }) => send('POST', '/special-id/purchase', wish)))
  // Promise.all keeps the order of the calls, so the first answer is that of ayse. The test counts
  // on the request sent first being served first.
  expect(answers.map(({ error }) => error)).toEqual([undefined, 'ID_TAKEN'])
  // Both wallets are summed, so it would show if the loser paid too: 600 instead of 300.
  expect(before - (await coins(can)) - (await coins(ayse))).toBe(300)
  expect((await can.send('GET', '/users/search?query=tr5522')).data.users).toMatchObject([{ _id: ayse.id }])

  // That was what she lacked to her next level, which brings a frame.
  const [news] = (await ayse.send('GET', '/notifications')).data.notifications
  expect(news).toMatchObject({ type: 'level_up', data: { level: 63 } })
  expect(await frames(ayse)).toContain('Halo')
})

test('the room sees what somebody puts on, and one thing of a type is worn at a time', async () => {
  // She has to be in the room before the frame changes, since the events are read from her side.
  const { about } = await enterRoom(ayse, roomId)
  await can.join(roomId)
  const comet = (await inventory(can, 'frame')).find((copy) => copy.storeItem?.name === 'Comet')
  await can.send('POST', '/mall/inventory/equip', { inventoryItemId: comet?._id, itemType: 'frame' })
  expect((await frames(can)).filter((frame) => frame.endsWith('worn'))).toEqual(['Comet, worn'])
  await can.send('POST', '/mall/inventory/unequip', { itemType: 'frame' })
  // Events may arrive after the answer to the request. toMatchObject also compares the length of
  // an array, so exactly two are expected.
  await expect
    .poll(() => about('room:participant_updated'))
    .toMatchObject([
      { userId: can.id, equippedFrameUrl: expect.stringContaining('comet') },
      { userId: can.id, equippedFrameUrl: null },
    ])
})

test('a reward takes effect as often as there are some of it', async () => {
  const stock: RewardStock[] = (await ayse.send('GET', '/rewards/stock')).data.stock
  const vip = stock.find(({ label, quantity }) => label === 'VIP 3' && quantity === 2)
  const answers = []
  // The stock holds two, so the third send finds nothing. The first names no recipient.
  for (const recipientId of [undefined, can.id, can.id]) {
    answers.push((await ayse.send('POST', '/rewards/send', { stockId: vip?._id, recipientId })).error)
  }
  expect(answers).toEqual([undefined, undefined, 'ITEM_NOT_FOUND'])
  expect((await can.send('GET', '/vip/me')).data).toMatchObject({ isVip: true, level: 3 })
})

test('switches hide what they say while the level allows it, and what has run out is gone by itself', async () => {
  const hide = (settings: object) => can.send('PUT', '/vip/settings', settings)
  // Level 3 is not enough for hideAge, so the age stays visible below, while hideCountry takes
  // effect.
  expect(await hide({ hideAge: true })).toMatchObject({ error: 'VIP_REQUIRED' })
  await hide({ hideCountry: true })
  const hidden = await profile(ayse, can)
  expect(hidden).toMatchObject({ age: 27, vip: { level: 3 } })
  expect(hidden.location).toBeUndefined()
  const asset = (await inventory(can, 'frame')).find(({ vipAsset }) => vipAsset)
  // Worn so that the end of VIP has to take it off as well, which equippedFrameUrl: null checks
  // further down.
  await can.send('POST', '/mall/inventory/equip', { inventoryItemId: asset?._id, itemType: 'frame' })

  await press('Let something end', { person: 'can', what: 'VIP level' })
  await press('Let something end', { person: 'can', what: 'Comet' })
  await press('Let something end', { person: 'ayse', what: 'special ID' })
  // Things end one minute after the press by default, so two minutes are past all three ends.
  await press('Move the clock', { minutes: 2 })
  // A lower level has waited for the end of the one that Ayşe gave him.
  await expect.poll(() => profile(ayse, can)).toMatchObject({ location: 'Germany', vip: { level: 2 } })
  // Date.now() is the real time, while the server's clock was moved by 2 minutes. toBeCloseTo with
  // 1 digit allows 0.05 days, or 72 minutes, so that does not matter.
  const daysLeft = (Date.parse((await can.send('GET', '/vip/me')).data.expiresAt) - Date.now()) / 86_400_000
  expect(daysLeft).toBeCloseTo(30, 1)
  // This time it ends level 2. The level 1 bought in the first test does not come back.
  await press('Let something end', { person: 'can', what: 'VIP level' })
  await press('Move the clock', { minutes: 2 })
  await expect.poll(() => profile(ayse, can)).toMatchObject({ vip: { level: 0 }, equippedFrameUrl: null })
  // A set, as order and doubles do not matter. Comet and the frames of VIP are gone, and nothing
  // is worn.
  expect(new Set(await frames(can))).toEqual(new Set(['Golden Laurel']))
  expect((await ayse.send('GET', '/special-id/me')).data).toEqual({ specialId: null })
  // The old end of Comet is still noted in db.ended, so ownershipOf says isOwned, but holds sees
  // that this end is past and lets it be bought again.
  expect(
    (await can.send('POST', '/mall/store/buy', { storeItemId: await sold('frame', 'Comet') })).error,
  ).toBeUndefined()
})

test('diamonds and beans become coins, and large transfers to a dealer wait', async () => {
  const leyla = await signIn(server.address, 'leyla')
  await server.control.press('Give or take', { person: 'leyla', coins: 0, diamonds: 100, beans: 700 })
  const burak = await signIn(server.address, 'burak')
  const transfer = async (coindealerPlayerId: string, amount: number) =>
    (await leyla.send('POST', '/economy/transfer/coindealer', { coindealerPlayerId, amount, source: 'personal' })).error

  expect((await leyla.send('POST', '/economy/diamonds/convert', { diamonds: 100 })).error).toBeUndefined()
  expect((await leyla.send('POST', '/economy/diamonds/convert', { diamonds: 1 })).error).toBe('INSUFFICIENT_BALANCE')
  const load = { amount: 12, source: 'personal' }
  expect((await leyla.send('POST', '/economy/coins/load-self', load)).data).toEqual({ coinsAdded: 100_000 })
  // 700 beans less the 12 loaded leave 688, and 100,000 of the coins come from that load.
  expect(await wallet(leyla)).toEqual({ yuvoCoins: 101_050, diamonds: 0, usdWithdrawable: 688 })

  expect(await transfer(can.id, 80)).toBe('NOT_A_DEALER')
  expect(await transfer(burak.id, 80)).toBeUndefined()
  expect(await transfer(burak.id, 600)).toBeUndefined()
  // 688 - 80 - 600 leaves 8, too little for another 600.
  expect(await transfer(burak.id, 600)).toBe('INSUFFICIENT_BALANCE')
  expect(await wallet(leyla)).toMatchObject({ usdWithdrawable: 8 })
  expect(await wallet(burak)).toMatchObject({ yuvoCoins: 1_083_333 })
  const { transactions } = (await leyla.send('GET', '/economy/transactions/history')).data
  // The 600 has left her balance already, though the transfer is still pending.
  expect(transactions[0]).toMatchObject({ type: 'usd_transfer_to_coindealer', status: 'pending' })
})
