/*
 * Plays through a room's table and its pranks against a running server, with a host and a guest
 * who each start with 1000 coins. The first test follows the coins through refusals, a win and a
 * match called off; the second follows one paid throw to everybody at the table. Steps build on
 * the seats and balances left by those before, so their order matters.
 */
import { expect, test } from 'vitest'
import { enterRoom, type Guest, startWithRoom } from '../room/visitor'

/**
 * The four seats of a table at which nobody sits.
 */
const NOBODY = [null, null, null, null]

test('at a room’s table everybody pays or nobody does, and winner and owner get their share once', async () => {
  const { server, roomId, ayse, can } = await startWithRoom('Ludo', 8)
  const { press } = server.control
  // Gives the host's coins first, then the guest's.
  const coins = async () => {
    const wallets = await Promise.all([ayse, can].map(({ send }) => send('GET', '/economy/wallet')))
    return wallets.map(({ data }) => data.wallet.yuvoCoins)
  }
  const [host, guest] = [await enterRoom(ayse, roomId), await enterRoom(can, roomId)]
  const ask = (who: Guest, what: string, data?: object) => who.send(`l106r:${what}`, data)
  const refused = (error: string) => ({ ok: false, error })

  expect(await ask(guest, 'get')).toMatchObject({ table: { roomId, status: 'open', fee: 0, seats: NOBODY } })
  expect(await ask(guest, 'set', { fee: 500 })).toEqual(refused('NOT_HOST'))
  expect(await ask(host, 'set', { fee: 7 })).toEqual(refused('BAD_PARAMS'))
  await ask(host, 'set', { fee: 500 })
  // The fee of 500 set just before is what keeps robots away.
  expect(await ask(host, 'bot', { seat: 1, add: true })).toEqual(refused('PAID_NO_BOTS'))
  await ask(host, 'sit', { seat: 0 })
  expect(await ask(guest, 'sit', { seat: 0 })).toEqual(refused('SEAT_TAKEN'))
  // A name that plain objects inherit must not pass for a seat.
  expect(await ask(guest, 'sit', { seat: '__proto__' })).toEqual(refused('BAD_PARAMS'))
  expect(await ask(host, 'start')).toEqual(refused('NOT_ENOUGH_PLAYERS'))
  await ask(guest, 'sit', { seat: 1 })
  // Sitting down elsewhere gives up the old seat, so seat 1 is empty again below.
  await ask(guest, 'sit', { seat: 2 })
  expect(guest.about('l106r:table').at(-1)?.table?.seats).toMatchObject([{ uid: ayse.id }, null, { uid: can.id }, null])

  // Leaves the guest 300 coins, too few for the fee of 500.
  await press('Give or take', { person: 'can', coins: -700 })
  expect(await ask(host, 'start')).toMatchObject({ ...refused('INSUFFICIENT_BALANCE'), uid: can.id })
  // The host could have paid, yet still has everything: the check covers both before anybody pays.
  expect(await coins()).toEqual([1000, 300])
  await press('Give or take', { person: 'can', coins: 700 })
  // Sent together to show that the second start neither begins another game nor takes the fee
  // again.
  const starts = await Promise.all([ask(host, 'start'), ask(host, 'start')])
  expect(starts).toMatchObject([{ ok: true, table: { status: 'live' } }, refused('TABLE_LIVE')])
  expect(await coins()).toEqual([500, 500])

  // A robot goes on for whoever leaves.
  await can.leave(roomId)
  expect(await guest.socket.emitWithAck('l106:config')).toMatchObject({ activeGameId: null, activeRoomId: roomId })
  await press('End the game', { person: 'can' })
  await expect.poll(() => host.about('l106r:table').at(-1)?.table).toMatchObject({ status: 'open' })
  // Two fees make 1000: the winner gets 900 and the owner the other 100.
  const prize = { winner: { name: 'Can' }, prize: 900, commission: 100 }
  expect(host.about('l106r:result')).toMatchObject([prize])
  const told = host.news.map(([event]) => event)
  expect(told.lastIndexOf('l106r:result')).toBeLessThan(told.lastIndexOf('l106r:table'))
  // The guest won but had left the room, so their seat is empty.
  expect(host.about('l106r:table').at(-1)?.table?.seats).toMatchObject([{ uid: ayse.id }, null, null, null])
  // From 500 each, the host rises by the share of 100 and the guest by the prize of 900.
  expect(await coins()).toEqual([600, 1400])

  await can.join(roomId)
  await ask(guest, 'sit', { seat: 3 })
  await ask(host, 'start')
  expect(await coins()).toEqual([100, 900])
  await press('Games off or on', { kind: 'casino', isOff: true })
  // Both fees of 500 are back, and no share is taken.
  expect(await coins()).toEqual([600, 1400])
  expect(await ask(host, 'start')).toEqual(refused('GAMES_OFF'))
  for (const { socket } of [host, guest]) socket.close()
  await server.stop()
})

test('pranks are paid once, reach everybody at the table, and come one after the other', async () => {
  const { server, roomId, ayse, can } = await startWithRoom('Pranks', 8)
  const [host, guest] = [await enterRoom(ayse, roomId), await enterRoom(can, roomId)]
  for (const [seat, who] of [host, guest].entries()) await who.send('l106r:sit', { seat })
  const { gameId } = (await host.send('l106r:start')).table
  const egg = { gameId, toUid: ayse.id, itemId: 'egg', count: 10 }
  const hurl = (change?: object) => guest.send('l106:prank', { ...egg, ...change })

  // Having a seat in the game isn't enough: they must have entered it to throw.
  expect(await hurl()).toMatchObject({ error: 'NOT_IN_GAME' })
  for (const who of [host, guest]) {
    const { snapshot } = await who.send('l106:enter', { gameId })
    expect(snapshot.pranks).toContainEqual({ id: 'egg', price: 10, priceTen: 90 })
  }
  // Somebody may not aim at themselves, throw an unknown thing, or choose a count other than 1 or
  // 10.
  for (const wrong of [{ toUid: can.id }, { itemId: 'brick' }, { count: 1000 }]) {
    expect(await hurl(wrong)).toEqual({ ok: false, error: 'BAD_PARAMS' })
  }
  // The refusals before started no pause, so the first throw passes at once and the second comes
  // too soon.
  expect(await Promise.all([hurl(), hurl()])).toEqual([{ ok: true }, { ok: false, error: 'TOO_FAST' }])
  for (const who of [host, guest])
    await expect.poll(() => who.about('l106:prank')).toEqual([{ ...egg, fromUid: can.id }])
  // Ten eggs cost 90 together, paid once: 1000 - 90 = 910.
  expect((await can.send('GET', '/economy/wallet')).data.wallet.yuvoCoins).toBe(910)
  for (const { socket } of [host, guest]) socket.close()
  await server.stop()
})
