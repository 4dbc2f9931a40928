/*
 * Checks that commissions from gifts add up to the millionth of a bean and read the same on every
 * page. Each test runs on a server of its own with Zeynep, an agency owner, signed in. Gifts are
 * made by pressing control buttons, and the results are read back over the same HTTP routes that
 * the apps use. Amounts are compared as whole millionths wherever they are summed, so that noise
 * in decimals cannot fail a test.
 */
import type { AgencyMember, Commission } from '@protocol/agencies'
import { beforeEach, expect, test } from 'vitest'
import { signIn, type Visitor } from '../room/visitor'
import { type RunningServer, startServer } from '../startServer'

let server: RunningServer
let zeynep: Visitor

beforeEach(async () => {
  server = await startServer({ port: 0 })
  zeynep = await signIn(server.address, 'zeynep')
  // Vitest runs a function returned from `beforeEach` after the test, so each server stops before
  // the next one starts.
  return () => server.stop()
})

/**
 * The default for `who` is read at each call, so these helpers follow `zeynep` when a test signs
 * her in again.
 */
const get = async (path: string, who = zeynep) => (await who.send('GET', path)).data
const press = (label: string, values: Record<string, string | number | boolean>) => server.control.press(label, values)
const give = (person: string, diamonds: number) => press('Gifts to a broadcaster', { person, diamonds })
/**
 * Sums of decimals are slightly off in floating point, so they are rounded to whole numbers before
 * anything is added or compared.
 */
const millionths = (beans: number) => Math.round(beans * 1_000_000)
const earned = async (role: 'owner' | 'assistant', who = zeynep): Promise<number> => {
  const { stats } = await get(`/agency-${role}/dashboard`, who)
  return millionths(stats.totalCommissionEarned ?? stats.myTotalCommissionEarned)
}

/**
 * The place in this list counts: each step adds a twentieth to the commission, from 20/20 for
 * Bronze to 25/20 for Legend.
 */
const levels = ['Bronze', 'Silver', 'Gold', 'Platinum', 'Diamond', 'Legend']
/** Of whoever had found them: Zeynep gets no share, the assistants have 25, 50 and 75 percent. */
const shares = [0, 25, 50, 75]

test('with every contract, level and share, each millionth of a bean has one owner', async () => {
  const { members }: { members: AgencyMember[] } = await get('/agency-owner/members?type=broadcaster')
  const assistants = await Promise.all([301, 302, 303].map((i) => signIn(server.address, `guest-${i}`)))
  // Commissions may be there before the test begins, so only the growth is compared. The order,
  // owner first and then the three assistants, matches the places in `shares` and `expected`.
  const before = await Promise.all([earned('owner'), ...assistants.map((who) => earned('assistant', who))])

  const expected = [0, 0, 0, 0]
  for (let i = 1; i < 24; i++) {
    const diamonds = 333 + 7 * i
    const contract = members.find(({ playerId }) => playerId === String(2_000_303 + i))?.contractType
    // In millionths of a bean. For i = 1 that is 340 diamonds at Silver: 340 * 10 * 21 / 20 =
    // 3570, or 1785 with a free contract.
    const whole = Math.round((diamonds * (contract === 'free' ? 5 : 10) * (20 + (i % 6))) / 20)
    // The assistant's part is rounded down and the owner keeps the rest. Of 3570 at 25 percent,
    // 892 go to the assistant and 2678 to the owner, so nothing is lost or paid twice.
    const share = Math.floor((whole * Number(shares[i % 4])) / 100)
    expected[0] = Number(expected[0]) + whole - share
    if (share) expected[i % 4] = Number(expected[i % 4]) + share
    // The level has to be set before the gift, because it decides what the gift brings.
    await press('Level of a broadcaster', { person: `guest-${303 + i}`, level: levels[i % 6] ?? '' })
    await give(`guest-${303 + i}`, diamonds)
  }
  const after = await Promise.all([earned('owner'), ...assistants.map((who) => earned('assistant', who))])
  expect(after.map((sum, i) => sum - Number(before[i]))).toEqual(expected)
})

test('a gift reads the same on every page; all rows without what was paid out are the purse', async () => {
  const deniz = await signIn(server.address, 'deniz')
  const commissions = async (): Promise<Commission[]> => {
    const pages = [1, 2, 3].map((page) => get(`/agency-owner/commissions?page=${page}&limit=20`))
    return (await Promise.all(pages)).flatMap(({ transactions }) => transactions)
  }
  const purse = async () => (await get('/agency-owner/dashboard')).agencyWallet.usdWithdrawable
  const summary = async () => (await get('/agency-owner/commissions/by-broadcaster?range=today')).broadcasters
  const report = () => zeynep.send('GET', `/agency-owner/broadcasters/${deniz.id}/report?range=today`)

  await give('deniz', 100_000)
  await give('deniz', 400)
  // 12.345 were left there after two payouts.
  expect([await purse(), (await commissions()).length]).toEqual([13.3992, 47])
  expect(await summary()).toMatchObject([{ username: 'Deniz', gifts: 2, diamonds: 100_400, total: 1.0542 }])
  expect((await report()).data).toMatchObject({
    membership: { invitedByUsername: 'Zeynep' },
    gifts: { count: 2, diamonds: 100_400, biggest: 100_000 },
    commissionToAgency: { usd: 1.0542 },
  })

  // Whoever has left brings nothing more. What they had brought stays.
  await press('Give or take a role', { person: 'deniz', role: 'broadcaster', isGiven: false })
  await give('deniz', 100_000)
  expect((await report()).error).toBe('MEMBER_LEFT')
  const rows = await commissions()
  // The first row is still the gift of 400, so the 100,000 given after Deniz had left made no row.
  expect(rows.slice(0, 2)).toMatchObject([
    { source: 'Deniz', amount: 0.0042 },
    { source: 'Deniz', amount: 1.05 },
  ])

  // This takes the whole purse, 12.345 + 1.0542, and becomes the third payout beside the two
  // earlier ones. Payouts carry a minus, so together with the commissions they come to zero.
  await zeynep.send('POST', '/economy/coins/load-self', { amount: 13.3992, source: 'agency' })
  const { transactions } = await get('/economy/transactions/history?page=1&limit=100')
  const paid = transactions.filter(({ type }: { type: string }) => /^usd_transfer|^withdrawal/.test(type))
  const all = [...rows, ...paid].reduce((sum, { amount }) => sum + millionths(Number(amount)), 0)
  expect([await purse(), paid.length, all]).toEqual([0, 3, 0])
  // What she earns as an assistant is a purse of its own, which emptying the agency's leaves
  // alone.
  expect((await get('/agency-assistant/dashboard')).wallet.usdWithdrawable).toBeGreaterThan(0)
})

test('commissions come quietly, and are told of once a day', async () => {
  const socket = zeynep.connect()
  const news: string[] = []
  // Listening starts before the connection is awaited, so no early event is missed.
  socket.onAny((event) => news.push(event))
  await new Promise<void>((resolve) => socket.on('connect', resolve))
  await give('deniz', 100_000)
  // This one pays her as an assistant of another agency, hence the much smaller amount in the
  // second message.
  await give('guest-331', 1000)
  await get('/agency-owner/dashboard')
  expect(news).not.toContain('wallet_updated')
  await press('Move the clock', { minutes: 24 * 60 })
  // Nobody stays signed in for so long.
  zeynep = await signIn(server.address, 'zeynep')
  const messages = async () =>
    (await get('/notifications?page=1&limit=2')).notifications.map(({ message }: { message: string }) => message)
  await expect
    .poll(messages)
    .toEqual(expect.arrayContaining([expect.stringContaining('1.05 beans'), expect.stringContaining('0.0025 beans')]))
  socket.disconnect()
})
