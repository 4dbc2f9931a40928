/*
 * Runs whole requests against a real server, started anew for each test, so balances never carry
 * over from one test to the next. The helpers build a wish (path and body), send it as one of the
 * visitors, and read purses and histories back. What an operator would do goes through the
 * server's control buttons. The expected sums are worked out by hand from the sample balances, so
 * a change of those samples or of a rate changes the numbers here.
 */
import type { LiveRecords, Payslip, Supporter } from '@protocol/creator'
import type { EconomyWallet, WalletTransaction } from '@protocol/wallet'
import { beforeEach, expect, test } from 'vitest'
import { signIn, type Visitor } from '../room/visitor'
import { type RunningServer, startServer } from '../startServer'

let server: RunningServer
/**
 * The cast stands in for values that exist only once the hook below has run.
 */
let [deniz, burak] = [] as unknown as [Visitor, Visitor]

// Port 0 lets the system pick a free one. Vitest runs the returned function after the test, which
// stops the server.
beforeEach(async () => {
  server = await startServer({ port: 0 })
  deniz = await signIn(server.address, 'deniz')
  burak = await signIn(server.address, 'burak')
  return () => server.stop()
})

const get = async (path: string, who = deniz) => (await who.send('GET', path)).data
const press = (label: string, values: Record<string, string | number | boolean>) => server.control.press(label, values)
const walletOf = async (who: Visitor): Promise<EconomyWallet> => (await get('/economy/wallet', who)).wallet
/**
 * Each purse is a triple in this order: diamonds, beans in dollars, coins. The tests below rely on
 * these positions.
 */
const purses = async (...people: Visitor[]) => {
  const wallets = await Promise.all(people.map(walletOf))
  return wallets.map(({ diamonds, usdWithdrawable, yuvoCoins }) => [diamonds, usdWithdrawable, yuvoCoins])
}

/**
 * Only the first page tells how many there are; the others are then read together. With 3 pages, i
 * = 0 and 1 ask for pages 2 and 3. Promise.all keeps their order.
 */
async function historyOf(who: Visitor): Promise<WalletTransaction[]> {
  const first = await get('/economy/transactions/history?limit=100&page=1', who)
  const rest = Array.from({ length: first.pagination.pages - 1 }, (_, i) =>
    get(`/economy/transactions/history?limit=100&page=${i + 2}`, who),
  )
  return [first, ...(await Promise.all(rest))].flatMap(({ transactions }) => transactions)
}
/** What was refused has moved nothing. */
const sumIn = (rows: WalletTransaction[], currency: string) =>
  rows
    .filter((row) => row.currency === currency && ['completed', 'pending'].includes(row.status ?? ''))
    .reduce((sum, { amount }) => sum + amount, 0)

const convert = (diamonds: number) => ({ path: '/economy/diamonds/convert', body: { diamonds } })
/**
 * Here `who` is the receiver. The payer is the second argument of `send`.
 */
const payOut = (amount: number, who = burak, source = 'personal') => ({
  path: '/economy/transfer/coindealer',
  body: { coindealerPlayerId: who.id, amount, source },
})
const load = (amount: number, source = 'personal') => ({ path: '/economy/coins/load-self', body: { amount, source } })
type Wish = { path: string; body: object }

const send = ({ path, body }: Wish, who = deniz) => who.send('POST', path, body)
/**
 * The server does the work but the answer breaks, so the sender sees a failure although the
 * balance has moved.
 */
async function sendAndLose(wish: Wish) {
  await press('Carry out, but lose the answer', { call: `POST ${wish.path}`, answer: 'broken' })
  await expect(send(wish)).rejects.toThrow()
}

test('whatever breaks on the way, and from however many windows: it moves once, and all of it adds up', async () => {
  // 25,000 diamonds at $84 for a million.
  for (const wish of [convert(25_000), payOut(4), load(1.2)]) await sendAndLose(wish)
  // Beans: 12.345 + 2.1 from the diamonds − 4 − 1.2 = 9.245. Had a step run twice or not at all,
  // the sum would be off.
  expect(await purses(deniz, burak)).toEqual([
    [100_000, 9.245, 11_000],
    // Dealers get coins for beans.
    [0, 8, 291_666],
  ])
  // The order matters: 100,000 diamonds bring 8.4 beans, and only 9.245 + 8.4 makes the 17.645
  // that are paid next. Of two equal wishes at once, one takes everything and the other finds too
  // little. Sorting makes it irrelevant which one wins.
  for (const all of [convert(100_000), payOut(17.645)]) {
    const answers = await Promise.all([send(all), send(all)])
    expect(answers.map(({ error = 'done' }) => error).sort()).toEqual(['INSUFFICIENT_BALANCE', 'done'])
  }
  expect(await purses(deniz, burak)).toEqual([
    [0, 0, 11_000],
    [0, 8, 475_468],
  ])

  await press('Give or take', { person: 'deniz', coins: 0, beans: 600 })
  // Both amounts are above 500 and therefore held. The first is rejected and comes back, so the
  // second again starts from 600 and leaves 49. The dealer's coins stand still until the approval.
  for (const isApproved of [false, true]) {
    await sendAndLose(payOut(550 + Number(isApproved)))
    // The keys are positions in the triple: 1 is beans, 2 is coins.
    expect(await purses(deniz, burak)).toMatchObject([{ 1: isApproved ? 49 : 50 }, { 2: 475_468 }])
    await press('Decide a held payout', { person: 'deniz', isApproved, reason: 'Wrong dealer' })
  }
  // The 551 approved beans became 5,739,583 coins on top of 475,468.
  expect(await purses(deniz, burak)).toMatchObject([{ 1: 49 }, { 2: 6_215_051 }])
  const { requests } = await get('/broadcaster/withdrawals?page=1&limit=20')
  // The newest come first. The second 17.645 was refused and so has left no entry.
  expect(requests.slice(0, 4)).toMatchObject([
    { amount: 551, status: 'approved' },
    { amount: 550, status: 'rejected', rejectionReason: 'Wrong dealer' },
    { amount: 17.645, status: 'paid', coindealerInfo: { coindealerUsername: 'Burak' } },
    { amount: 4, status: 'paid' },
  ])
  // The history has to add up to the balance. A held payout counts, because its beans are already
  // gone. A rejected one doesn't, because its beans came back without a line of their own. Sums of
  // decimals are compared to nine digits.
  for (const [who, beans] of [[deniz, 49] as const, [burak, 8] as const]) {
    const history = await historyOf(who)
    expect([sumIn(history, 'usd'), sumIn(history, 'diamonds')]).toEqual([expect.closeTo(beans, 9), 0])
  }
})

test('refuses what nobody may spend, and moves nothing', async () => {
  const before = await purses(deniz, burak)
  // The third entry is the payer, by default deniz. The amounts lie just past the limits: 12.3451
  // of 12.345 beans, 125,001 of 125,000 diamonds. Paying deniz fails as NOT_A_DEALER although she
  // pays herself, since the role is checked first; only a dealer can get as far as SELF_TRANSFER.
  const refusals: [Wish, string, Visitor?][] = [
    [payOut(12.3451), 'INSUFFICIENT_BALANCE'],
    [payOut(-4), 'VALIDATION_ERROR'],
    [payOut(0.00001), 'AMOUNT_TOO_SMALL'],
    [payOut(1, deniz), 'NOT_A_DEALER'],
    [payOut(1), 'SELF_TRANSFER', burak],
    [payOut(1, burak, 'agency'), 'NO_AGENCY'],
    [payOut(1, burak, 'somebody'), 'VALIDATION_ERROR'],
    [load(0.0001), 'AMOUNT_TOO_SMALL'],
    [convert(0.5), 'VALIDATION_ERROR'],
    [convert(125_001), 'INSUFFICIENT_BALANCE'],
  ]
  for (const [wish, error, who] of refusals) expect(await send(wish, who)).toMatchObject({ error })
  expect(await purses(deniz, burak)).toEqual(before)
})

test('the purse of an agency is a purse of its own', async () => {
  const zeynep = await signIn(server.address, 'zeynep')
  // Keeps her personal beans, which must be the same at the end.
  const [[, own] = []] = await purses(zeynep)
  // With the 12.345 that were left there.
  await press('Give or take', { person: 'zeynep', coins: 0, agencyBeans: 587.655 })
  // More than 500, so it is held: 600 − 550 leaves the 50 that the next refusal names.
  await send(payOut(550, burak, 'agency'), zeynep)
  expect(await send(load(51, 'agency'), zeynep)).toMatchObject({ data: { available: 50 } })
  await press('Decide a held payout', { person: 'zeynep', isApproved: false })
  // Works only because the rejection put the 550 back into the purse of the agency, not into her
  // own.
  expect((await send(load(600, 'agency'), zeynep)).data).toEqual({ coinsAdded: 5_000_000 })
  expect(await purses(zeynep)).toEqual([[0, own, 6_000_000]])
})

test('the income of a creator reads the same on every page', async () => {
  const now = new Date()
  // Date.UTC takes a month below zero as one of the year before: in February, four months ago is
  // October. Staying in UTC keeps the first of a month from slipping into its neighbour.
  const months = [0, 1, 2, 3, 4].map((ago) =>
    new Date(Date.UTC(now.getUTCFullYear(), now.getUTCMonth() - ago)).toISOString().slice(0, 7),
  )
  const slips: Payslip[] = await Promise.all(months.map((month) => get(`/broadcaster/payslip?month=${month}`)))
  const lives: LiveRecords[] = await Promise.all(months.map((month) => get(`/broadcaster/live-records?month=${month}`)))
  // A month without a value counts as zero.
  const sum = (values: (number | undefined)[]) => values.reduce((all: number, one = 0) => all + one, 0)
  const { supporters } = await get('/broadcaster/supporters?page=1&limit=100')
  const { totalDiamondsConverted, totalDiamondsEarned } = await walletOf(deniz)
  expect([totalDiamondsEarned, totalDiamondsConverted]).toEqual([375_000, 250_000])
  expect(sum(slips.map(({ thisMonth }) => thisMonth?.diamondsReceivedFromGifts))).toBe(375_000)
  // 250,000 converted diamonds at 84 dollars a million.
  expect(sum(slips.map(({ thisMonth }) => thisMonth?.usdConverted))).toBe(21)
  expect(sum(lives.map(({ monthly }) => monthly?.totalDiamonds))).toBe(375_000)
  expect(sum(lives.map(({ monthly }) => monthly?.roomDiamondTally))).toBe(250_000)
  expect(supporters).toHaveLength(25)
  expect(sum(supporters.map(({ totalCoinsSpent }: Supporter) => totalCoinsSpent))).toBe(750_000)
  const history = await historyOf(deniz)
  // 375,000 earned − 250,000 converted leaves 125,000.
  expect([sumIn(history, 'diamonds'), sumIn(history, 'usd')]).toEqual([125_000, expect.closeTo(12.345, 9)])
})
