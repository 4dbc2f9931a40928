/*
 * Checks against a running server that coins and beans move exactly once, or not at all. Each test
 * signs in the same four people and goes through the public routes, while `press` works the
 * server's controls: breaking answers, moving the clock, or deciding as the staff would. Balances
 * are read back from the wallet, and the first test also adds up the history, so a movement
 * without its line would show. The expected figures build on one another within a test, so the
 * order of the calls matters.
 */
import type { CoinTransfer, PinStatus } from '@protocol/dealer'
import { isCreditTx } from '@protocol/rules/creditRule'
import type { WalletTransaction } from '@protocol/wallet'
import { beforeEach, expect, test } from 'vitest'
import { signIn, type Visitor } from '../room/visitor'
import { type RunningServer, startServer } from '../startServer'

const PIN = '482913'

let server: RunningServer
let [burak, selin, ayse, deniz] = [] as unknown as [Visitor, Visitor, Visitor, Visitor]

// Every test gets a new server, so balances, limits and PIN attempts start afresh. Vitest calls
// the returned function after the test.
beforeEach(async () => {
  server = await startServer({ port: 0 })
  const names = ['burak', 'selin', 'ayse', 'deniz']
  // `Promise.all` keeps the order of the names, on which the assignment below depends.
  const people = await Promise.all(names.map((name) => signIn(server.address, name)))
  ;[burak, selin, ayse, deniz] = people as [Visitor, Visitor, Visitor, Visitor]
  await burak.send('PUT', '/coindealer/pin', { pin: PIN })
  return () => server.stop()
})

const press = (label: string, values: Record<string, string | number | boolean>) => server.control.press(label, values)
const get = async (path: string, who = burak) => (await who.send('GET', path)).data
/**
 * Coins first, then beans; the expected pairs below are written in that order.
 */
async function balancesOf(who: Visitor) {
  const { usdWithdrawable, yuvoCoins } = (await get('/economy/wallet', who)).wallet
  return [yuvoCoins, usdWithdrawable]
}

type Wish = { path: string; body: object; who?: Visitor }
/**
 * By default Burak sells to Ayse with the right PIN, so each case names just what differs.
 */
const sale = (coins: number, who = burak, to = ayse, pin = PIN): Wish => ({
  ...{ path: '/coindealer/transfer', who },
  body: { recipientId: to.id, coins, pin },
})
const purchase = (body: object): Wish => ({
  path: '/coindealer/topup/pay-with-usd',
  body: { source: 'personal', ...body },
})
const send = ({ path, body, who = burak }: Wish) => who.send('POST', path, body)

/**
 * The server does the work but its answer breaks, so the sender sees an error although the coins
 * may have moved. The balances must be checked afterwards.
 */
async function sendAndLose(wish: Wish) {
  await press('Carry out, but lose the answer', { call: `POST ${wish.path}`, answer: 'broken' })
  await expect(send(wish)).rejects.toThrow()
}

test('whatever breaks on the way, and whoever sells at once: it moves once, and every coin is somewhere', async () => {
  // Burak: 250,000 - 500 - 250 + 100,000 from the bundle = 349,250 coins, and the bundle takes his
  // 8 beans. What Selin sells comes out of his coins too. Ayse: 1000 + 500 + 250 = 1750.
  for (const wish of [sale(500), sale(250, selin), purchase({ bundleId: 'bundle-starter' })]) await sendAndLose(wish)
  // To the last bean, and each coin he bought, sold or had sold.
  expect([await balancesOf(burak), await balancesOf(ayse)]).toEqual([
    [349_250, 0],
    [1750, 0],
  ])
  const payout = { coindealerPlayerId: burak.id, amount: 2, source: 'personal' }
  await sendAndLose({ path: '/economy/transfer/coindealer', body: payout, who: deniz })
  // The 2 beans from Deniz arrive as coins: 349,250 + 20,833 = 370,083. His beans stay at 0.
  expect(await balancesOf(burak)).toEqual([370_083, 0])

  // Both sales draw on the same 370,083 coins, so there is enough for either one but not for both.
  const atOnce = await Promise.all([send(sale(370_083)), send(sale(1, selin))])
  // Either sale may win. Sorting puts capitals before small letters, so the refusal comes first
  // whichever it was.
  expect(atOnce.map(({ error = 'done' }) => error).sort()).toEqual(['INSUFFICIENT_COINS', 'done'])
  const [left] = await balancesOf(burak)
  // Together they hold 370,083 + 1750 = 371,833 before and after. If Selin's sale won, 370,082 are
  // left and Ayse has 1751; if Burak's won, 0 are left and she has them all.
  expect([left, ...(await balancesOf(ayse))]).toEqual([left, 371_833 - left, 0])

  await press('Roll a transfer back', { person: 'burak', reason: 'Wrong person' })
  const { transfers, totalAmount } = await get('/coindealer/transfer/history?page=1&limit=100')
  expect(transfers[0]).toMatchObject({ status: 'rolled_back', rollbackReason: 'Wrong person' })
  const sold = transfers.filter(({ status }: CoinTransfer) => status === 'completed')
  // The page has room for 100 sales, so adding up its completed rows must give the total, with the
  // rolled back one left out.
  expect(totalAmount).toBe(sold.reduce((sum: number, { amount }: { amount: number }) => sum + amount, 0))
  const [coins = 0] = await balancesOf(burak)
  // The opening lines of his history make it add up to the whole balance. Beans are compared
  // loosely, as sums of fractions may miss 0 by a hair.
  expect(await sumsFor(burak)).toEqual([coins, expect.closeTo(0, 9)])
  // She began with 1,000 that no line tells of.
  expect(await sumsFor(ayse)).toEqual([((await balancesOf(ayse))[0] ?? 0) - 1000, 0])
})

/** Coins and beans as the lines of the history add up for whoever reads them. */
async function sumsFor(who: Visitor): Promise<number[]> {
  // Reads up to 200 lines. A longer history would be cut off, and the sums would no longer match
  // the balance.
  const pages = await Promise.all(
    [1, 2].map((page) => get(`/economy/transactions/history?limit=100&page=${page}`, who)),
  )
  const rows: WalletTransaction[] = pages.flatMap(({ transactions }) => transactions)
  // The sign comes from `isCreditTx` for this reader and the size from the bare amount. A row of
  // -500 that is no credit counts as -1 * 500 = -500; without `Math.abs` it would turn into +500.
  return ['coins', 'usd'].map((unit) =>
    rows
      .filter(({ currency }) => currency === unit)
      .reduce((sum, row) => sum + (isCreditTx(row, { _id: who.id }) ? 1 : -1) * Math.abs(row.amount), 0),
  )
}

test('limits are exact, and what is refused moves nothing', async () => {
  // Several wishes go one past what is left: 751 where Selin may still sell 750, 499,751 where
  // Burak may still sell 500,000 - 250 = 499,750, and 250,001 where he holds 250,000.
  const before = await balancesOf(burak)
  // Selin has sold 250 of her 1,000 today.
  const refusals: [Wish, string][] = [
    [sale(1, ayse), 'NOT_SELLER'],
    [sale(1, burak, ayse, '111111'), 'PIN_WRONG'],
    [sale(1, burak, burak), 'SELF_TRANSFER'],
    [sale(1, selin, selin), 'SELF_TRANSFER'],
    [sale(0.5), 'VALIDATION_ERROR'],
    [sale(-1), 'VALIDATION_ERROR'],
    [sale(751, selin), 'SELLER_DAILY_LIMIT'],
    [sale(499_751), 'DEALER_DAILY_LIMIT'],
    [sale(250_001), 'INSUFFICIENT_COINS'],
    [purchase({ coins: 999 }), 'VALIDATION_ERROR'],
    [purchase({ coins: 83_334 }), 'INSUFFICIENT_BALANCE'],
    [purchase({ coins: 1000, source: 'agency' }), 'NO_AGENCY'],
  ]
  // One after the other, so that each refusal meets the balances that the one before has left.
  for (const [wish, error] of refusals) expect(await send(wish)).toMatchObject({ error })
  expect(await balancesOf(burak)).toEqual(before)

  // Of 1250, Selin's 250 from before and the 750 that follow leave 250. So 251 are refused, and
  // 250 go through.
  await press('Daily limit of a dealer', { person: 'burak', coins: 1250 })
  expect((await send(sale(750, selin))).error).toBeUndefined()
  expect(await send(sale(251))).toMatchObject({ error: 'DEALER_DAILY_LIMIT', data: { available: 250 } })
  expect((await send(sale(250))).error).toBeUndefined()
  // 83,333 coins are 8 beans, rounded up to the next step.
  expect((await send(purchase({ coins: 83_333 }))).error).toBeUndefined()
  // 250,000 - 750 - 250 + 83,333 = 332,333 coins, with all 8 beans spent.
  expect(await balancesOf(burak)).toEqual([332_333, 0])
})

test('five wrong PINs lock it, wherever they were entered', async () => {
  // Changing the PIN asks for the present one, and a wrong answer there counts along with those
  // given at a sale.
  const change = (currentPin: string) => burak.send('PUT', '/coindealer/pin', { pin: '730518', currentPin })
  const wrong = sale(1, burak, ayse, '999999')
  expect(await send(wrong)).toMatchObject({ error: 'PIN_WRONG', data: { attemptsLeft: 4 } })
  expect(await change('123123')).toMatchObject({ data: { attemptsLeft: 3 } })
  // The right PIN clears the count, so the next wrong one leaves 4 again rather than 2.
  await send(sale(1))
  for (const attemptsLeft of [4, 3, 2]) expect(await send(wrong)).toMatchObject({ data: { attemptsLeft } })
  expect(await change('123123')).toMatchObject({ data: { attemptsLeft: 1 } })
  expect(await send(wrong)).toMatchObject({ error: 'PIN_LOCKED', data: { waitMinutes: 15 } })

  // While it is locked, even the right PIN is turned down.
  expect(await send(sale(1))).toMatchObject({ error: 'PIN_LOCKED' })
  expect(await change(PIN)).toMatchObject({ error: 'PIN_LOCKED' })
  const locked: PinStatus = { hasPin: true, locked: true, waitMinutes: 15 }
  expect(await get('/coindealer/pin')).toEqual(locked)
  // Exactly the length of the lock: nothing is left to wait at its last moment.
  await press('Move the clock', { minutes: 15 })
  burak = await signIn(server.address, 'burak')
  expect((await change(PIN)).error).toBeUndefined()
  expect((await send(sale(1, burak, ayse, '730518'))).error).toBeUndefined()

  // Five digits, equal digits, a run that goes on from 9 to 0, and a good PIN that lacks the
  // present one. Each is refused before any attempt is counted.
  const refusals = {
    '12345': 'PIN_FORMAT',
    '000000': 'PIN_TOO_SIMPLE',
    '567890': 'PIN_TOO_SIMPLE',
    '482915': 'PIN_EXISTS',
  }
  for (const [pin, error] of Object.entries(refusals)) {
    expect(await burak.send('PUT', '/coindealer/pin', { pin })).toMatchObject({ error })
  }
})

test('coins that were paid by bank come once, after the staff have agreed', async () => {
  const upload = async (who: Visitor) => {
    const form = new FormData()
    form.append('file', new Blob([new Uint8Array([0x89, 0x50, 0x4e, 0x47, 13, 10, 26, 10, 0, 0, 0, 13])]), 'proof.png')
    return (await who.send('POST', '/auth/upload/file?folder=coin-topup-proofs', form)).data.url
  }
  const request = (paymentProofUrl: string, paymentReference = ' UTR1 '): Wish => ({
    path: '/coindealer/topup/request',
    body: { bundleId: 'bundle-pro', paymentReference, paymentProofUrl },
  })
  // A proof that Ayse uploaded doesn't count for Burak, and a reference of blanks counts as none.
  expect((await send(request(await upload(ayse)))).error).toBe('VALIDATION_ERROR')
  expect((await send(request(await upload(burak), ' '))).error).toBe('VALIDATION_ERROR')
  await sendAndLose(request(await upload(burak)))
  const dashboard = async () => (await get('/economy/coindealer/dashboard')).topupStats
  // Taken after the request was filed, so it is among those pending. The two decisions below then
  // bring the number down by 2.
  const { pendingRequests, totalUSDPaid } = await dashboard()

  await press('Decide a restock', { person: 'burak', note: 'Thanks' })
  await press('Decide a restock', { person: 'burak', isApproved: false, note: 'Nothing came' })
  // The approved bundle brings 1,000,000 coins. His 8 beans stay as they were, since the bank was
  // paid, and the rejection moves nothing.
  expect(await balancesOf(burak)).toEqual([1_250_000, 8])
  expect(await dashboard()).toMatchObject({ pendingRequests: pendingRequests - 2, totalUSDPaid: totalUSDPaid + 100 })
  const { requests } = await get('/coindealer/topup/history?page=1&limit=20')
  // The newest comes first, and the reference has lost the blanks it was sent with.
  expect(requests.slice(0, 2)).toMatchObject([
    { status: 'approved', paymentReference: 'UTR1', adminNotes: 'Thanks', reviewedBy: { username: 'Emre' } },
    { status: 'rejected', rejectionReason: 'Nothing came' },
  ])
})
