/*
 * Buys coins as two visitors of one running server and checks who is credited, when, and how
 * often. The tests share balances and one phone, so their order matters: the second expects ayse
 * still at the 1000 coins with which the first found her.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startForTwo, type Visitor } from '../room/visitor'
import type { RunningServer } from '../startServer'

const deviceId = 'phone'
let server: RunningServer
let can: Visitor
let ayse: Visitor

beforeAll(async () => {
  ;({ server, ayse, can } = await startForTwo())
})
afterAll(() => server.stop())

/**
 * Sent by can whoever pays; accountId decides whose purchase it is.
 */
const pay = (accountId: string, isPaid = true) =>
  can.send('POST', '/stand-ins/store/buy', { deviceId, productId: 'coins_1000', accountId, isPaid })
/**
 * Gives the error code or, without one, the new balance. The server goes by the order, so any
 * packageId will do.
 */
const verify = async (visitor: Visitor, purchaseToken: string) => {
  const paymentMethod = 'google_play'
  const { error, data } = await visitor.send('POST', '/mall/coins/purchase', {
    ...{ packageId: 'any', paymentMethod, purchaseToken },
  })
  return error ?? data.newBalance
}
const settle = (purchaseToken: string) => can.send('POST', '/stand-ins/store/settle', { purchaseToken })

test('a purchase is credited once, to who paid, and only when it is paid', async () => {
  const { purchaseToken } = (await pay(can.id)).data
  // Somebody else on this phone brings it along.
  expect(await verify(ayse, purchaseToken)).toBe(1000)
  // The call of ayse has already credited can: 1000 before, 1100 from the package.
  expect(await verify(can, purchaseToken)).toBe(2100)
  expect(await verify(can, purchaseToken)).toBe(2100)
  expect(await verify(can, 'made up')).toBe('PURCHASE_INVALID')

  expect((await pay(can.id)).error).toBe('ALREADY_OWNED')
  await settle(purchaseToken)
  const later = (await pay(can.id, false)).data.purchaseToken
  expect(await verify(can, later)).toBe('PURCHASE_PENDING')
  await settle(later)
})

test('a limit that strikes after paying keeps the coins until it ends', async () => {
  const { purchaseToken } = (await pay(ayse.id)).data
  await server.control.press('Who may buy coins', { person: 'ayse', reason: 'USER_BLOCKED' })
  expect((await ayse.send('GET', '/mall/coins/iap-eligibility')).data).toEqual({
    allowed: false,
    reason: 'USER_BLOCKED',
  })
  // The refusal leaves the token unused, so the same one brings its 1100 coins below.
  expect(await verify(ayse, purchaseToken)).toBe('USER_BLOCKED')
  await server.control.press('Who may buy coins', { person: 'ayse', mayBuy: true })
  expect(await verify(ayse, purchaseToken)).toBe(2100)
})
