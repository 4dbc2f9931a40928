/*
 * Tests pouches, rockets and world notices against a running server, with two visitors in one
 * room. Each test acts through the same requests and socket events as apps, and uses the control
 * to give coins, move the clock or set off notices. Expected balances are worked out from the
 * start: the host has 5000 coins, the guest 1000. Events are polled for where they may arrive
 * after the answer.
 */
import { beforeEach, expect, test } from 'vitest'
import { idOf } from '../../people/samplePeople'
import type { RunningServer } from '../../startServer'
import { enterRoom, type Guest, signIn, startWithRoom, type Visitor } from '../visitor'

let server: RunningServer
let [ayse, can] = [] as unknown as [Visitor, Visitor]
let [host, guest] = [] as unknown as [Guest, Guest]
let roomId = ''

// Each test gets a server of its own, and the returned function stops it afterwards. So coins, the
// clock and the news that were heard never carry over.
beforeEach(async () => {
  ;({ server, ayse, can, roomId } = await startWithRoom('Kahve', 8))
  host = await enterRoom(ayse, roomId)
  guest = await enterRoom(can, roomId)
  // Added to the 1000 that the host has already, which makes the 5000 that the sums below start
  // from.
  await press('Give or take', { person: 'ayse', coins: 4000 })
  return () => server.stop()
})

const coins = async ({ send }: Visitor): Promise<number> => (await send('GET', '/economy/wallet')).data.wallet.yuvoCoins
/**
 * Goes to the room of these tests unless the values name another.
 */
const press = (label: string, values: object = {}) => server.control.press(label, { room: 'Kahve', ...values })
const small = { tier: 'normal', amount: 1000, people: 5 }
const pouches = async (who: typeof guest) => (await who.send('pouch:list')).pouches
const sum = (numbers: number[]) => numbers.reduce((all, each) => all + each, 0)

test('fifty people at once, each twice: all coins arrive, and nobody gets two shares', async () => {
  const friends = await Promise.all(Array.from({ length: 50 }, (_, i) => signIn(server.address, `guest-${i}`)))
  const lines = await Promise.all(friends.map((friend) => enterRoom(friend, roomId)))
  expect(await host.send('pouch:create', { ...small, people: 50 })).toEqual({ ok: true })
  // 5000 less the 1000 in the pouch: the coins are taken when it is created, not when it is
  // grabbed.
  expect(await coins(ayse)).toBe(4000)
  await expect.poll(() => guest.about('pouch:new')).toMatchObject([{ status: 'gathering', senderName: 'Ayşe' }])
  expect(guest.about('pouch:broadcast')).toMatchObject([{ roomId, amount: 1000 }])

  const pouchId = guest.about('pouch:new')[0]?.id
  // The pouch is still gathering, so a grab is refused until the clock has moved on by a minute.
  expect(await guest.send('pouch:grab', { pouchId })).toMatchObject({ ok: false })
  await press('Move the clock', { minutes: 1 })
  // Promise.all keeps the order, so answers 0 to 49 are the first tries and answer i + 50 is the
  // second try of person i.
  const grabs = await Promise.all([...lines, ...lines].map((line) => line.send('pouch:grab', { pouchId })))
  const shares: number[] = grabs.slice(0, 50).map(({ amount }) => amount)
  // A second try gets the same amount as its answer again, but no more coins, as the sum of the
  // wallets shows.
  expect(grabs.slice(50).map(({ amount }) => amount)).toEqual(shares)
  expect([sum(shares), Math.min(...shares) >= 1, shares.every(Number.isInteger)]).toEqual([1000, true, true])
  // Fifty people with 1000 each, and the 1000 of the pouch: 51,000. A share paid twice or lost
  // would change this.
  expect(sum(await Promise.all(friends.map(coins)))).toBe(50 * 1000 + 1000)
  // The guest was not among the fifty, and no share is left.
  expect(await guest.send('pouch:grab', { pouchId })).toMatchObject({ ok: false })
  expect(await pouches(guest)).toEqual([])
  await expect.poll(() => guest.about('pouch:grab_barrage')).toHaveLength(50)
  expect(guest.about('pouch:update').at(-1)).toEqual({ id: pouchId, remainingSlots: 0 })

  const { transactions } = (await ayse.send('GET', '/economy/transactions/history')).data
  expect(transactions[0]).toMatchObject({ amount: -1000, to: null })
})

test('what nobody took goes back, after five minutes or with the room', async () => {
  // The same tier takes 5 or 50 people elsewhere in these tests, but not 7.
  expect(await host.send('pouch:create', { ...small, people: 7 })).toMatchObject({ ok: false })
  // More than the 5000 that the host has.
  expect(await host.send('pouch:create', { ...small, amount: 10_000 })).toMatchObject({
    ok: false,
    message: expect.stringContaining('coins'),
  })
  await host.send('pouch:create', small)
  await host.send('pouch:create', small)
  await press('Move the clock', { minutes: 1 })
  await press('Two people share a phone')
  const [{ id: pouchId }, { id: other }] = await pouches(guest)
  const { amount } = await guest.send('pouch:grab', { pouchId })
  // The host shares a phone with the guest, who has a share already. The refusal names the one who
  // took it.
  expect(await host.send('pouch:grab', { pouchId })).toEqual({ ok: false, reason: 'stamped', mainName: 'Can' })
  // The pouch that the guest has grabbed leaves their list, and the other one stays.
  expect(await pouches(guest)).toMatchObject([{ id: other, status: 'active' }])
  // Two pouches of 1000 are paid for: 5000 - 2000.
  expect(await coins(ayse)).toBe(3000)

  await press('Move the clock', { minutes: 5 })
  // The first pouch gives back 1000 - amount and the second its whole 1000, so 3000 becomes 5000 -
  // amount.
  await expect.poll(() => coins(ayse)).toBe(5000 - amount)
  await host.send('pouch:create', small)
  await press('Change a room', { to: 'closed' })
  // The third pouch cost 1000, and closing the room brings it back at once, without moving the
  // clock. The guest keeps the share from the first.
  expect([await coins(ayse), await coins(can)]).toEqual([5000 - amount, 1000 + amount])
})

test('a large gift launches two rockets; each reward comes once, also to those who did not ask for it', async () => {
  const rose = { giftId: idOf('gift Rose'), recipientId: can.id, context: 'room', roomId }
  // The 310 roses cost 3100 coins, which leaves the host 1900.
  await ayse.send('POST', '/mall/gifts/send', { ...rose, quantity: 310 })
  const [first, second] = guest.about('room:rocket_launch')
  expect(second).toMatchObject({ level: 2, hostName: 'Ayşe', mvp: { userId: ayse.id }, rewardsEnabled: true })
  const news = guest.news.map(([event]) => event).filter((event) => event.startsWith('room:rocket'))
  const launch = ['room:rocket_launch', 'room:rocket_world', 'room:rocket_state']
  // The three events of the first rocket all come before those of the second.
  expect(news.slice(0, 6)).toEqual([...launch, ...launch])
  const state = (await can.send('GET', `/voice/rooms/${roomId}/rocket`)).data
  // One gift fills two levels, and what is left over counts towards the third.
  expect(state).toMatchObject({ level: 3, cur: 100, max: 5000, launched: [{ level: 1 }, { level: 2 }] })

  const claim = (who: Visitor) => who.send('POST', `/voice/rooms/${roomId}/rocket/claim`, { launchId: first?.launchId })
  // Sent at the same time, to show that the second claim repeats the first answer and does not
  // draw again.
  const [won, again] = await Promise.all([claim(ayse), claim(ayse)])
  expect(won.data).toMatchObject({ status: 'success', isMvp: true, rank: 1, demo: false })
  expect(again.data).toEqual(won.data)
  // Rewards without coins, such as a frame, count as 0.
  const prize = sum(won.data.rewards.map(({ coins = 0 }) => coins))
  expect(await coins(ayse)).toBe(1900 + prize)
  const { items } = (await ayse.send('GET', '/mall/inventory?itemType=frame')).data
  expect(items).toContainEqual(
    expect.objectContaining({ storeItem: expect.objectContaining({ name: 'Golden Laurel' }) }),
  )
  // This person never entered the room, so there is no reward to claim.
  expect(await claim(await signIn(server.address, 'selin'))).toMatchObject({ status: 403 })

  await press('Move the clock', { minutes: 10 })
  // Only the first launch was claimed. The 300 coins of the second come by themselves once the
  // time has passed.
  await expect.poll(() => coins(ayse)).toBe(1900 + prize + 300)
})

test('all rooms hear nothing of one that hides, and no name beside a room in which nobody is to be found', async () => {
  const zeynep = await signIn(server.address, 'zeynep')
  await zeynep.send('PUT', '/vip/settings', { disableFindMe: true })
  const told = { person: 'zeynep', to: 'zeynep', gift: 'Rose' }
  const tell = async () => {
    for (const what of ['World notice of a pouch', 'World notice of a rocket', 'Gift told to all rooms']) {
      await press(what, told)
    }
  }
  // Sorted by kind of event and not by time, so the expected list has a fixed order.
  const news = () =>
    (['pouch:broadcast', 'room:rocket_world', 'gift_world_notice'] as const).flatMap((event) => guest.about(event))
  await tell()
  await expect.poll(news).toMatchObject([
    { senderName: 'Hidden User', senderAvatar: null },
    { launcherName: 'Hidden User', launcherAvatar: null, hostName: 'Ayşe' },
    { senderName: 'Hidden User', recipientName: 'Hidden User', gift: { name: 'Rose' } },
  ])
  // The ID must not appear anywhere in the notices either, as it would give away the hidden name.
  expect(JSON.stringify(news())).not.toContain(zeynep.id)

  for (const settings of [{ password: '1234' }, { isHidden: true }]) {
    await ayse.send('PUT', `/voice/rooms/${roomId}/settings`, settings)
  }
  await tell()
  // Later news have come.
  await press('Write in a room', { person: 'ayse', message: 'Selam' })
  // This message is sent after the notices. Once it has arrived, a notice sent before it would
  // have been heard too, so the count of three shows that none came.
  await expect.poll(() => JSON.stringify(guest.about('voice:message_received'))).toContain('Selam')
  expect(news()).toHaveLength(3)
})
