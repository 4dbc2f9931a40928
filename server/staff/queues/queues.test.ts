/*
 * Tests the staff's work through the routes of a running server, with Emre as the one who decides.
 * The first test runs one check over a table of queues; the others follow a single story each,
 * about a replaced picture, a report, a banner and held beans. Every test starts a server of its
 * own, so nothing decided in one carries over to the next.
 */
import { beforeEach, expect, test } from 'vitest'
import { signIn, type Visitor } from '../../room/visitor'
import { type RunningServer, startServer } from '../../startServer'

let server: RunningServer
let emre: Visitor

beforeEach(async () => {
  // Port 0 lets the system choose a free one, so tests can't collide over it.
  server = await startServer({ port: 0 })
  emre = await signIn(server.address, 'emre')
  // Vitest runs a function returned from beforeEach as the cleanup after the test.
  return () => server.stop()
})

/**
 * The queues name their entries differently, so every field is optional and each deed below picks
 * the id that its route expects.
 */
type Row = {
  _id?: string
  id?: string
  user?: { _id: string }
  room?: { _id: string }
  pending?: { url?: string; name?: string }
}

const page = 'page=1&limit=100'
/** Where the rows are, under which name, and the call that decides. */
const queues: [list: string, field: string, deed: (row: Row) => string][] = [
  [`GET /admin/posts/pending?${page}`, 'posts', ({ _id }) => `POST /admin/posts/${_id}/reject`],
  [`GET /admin/approvals/avatars?${page}`, 'items', ({ user }) => `POST /admin/approvals/avatars/${user?._id}/approve`],
  [`GET /admin/approvals/covers?${page}`, 'items', ({ room }) => `POST /admin/approvals/covers/${room?._id}/reject`],
  [
    'GET /admin/approvals/nicknames?limit=24',
    'items',
    ({ user }) => `POST /admin/approvals/nicknames/${user?._id}/approve`,
  ],
  ['GET /admin/theme-requests', '', ({ _id }) => `POST /admin/theme-requests/${_id}/reject`],
  ['GET /admin/emoji-requests', '', ({ _id }) => `POST /admin/emoji-requests/${_id}/approve`],
  [`GET /admin/role-requests?${page}`, 'requests', ({ _id }) => `PUT /admin/role-requests/${_id}/approve`],
  [`GET /admin/user-requests?${page}`, 'requests', ({ _id }) => `POST /admin/user-requests/${_id}/reject`],
  ['GET /admin/agency/invitations/pending', 'invitations', ({ _id }) => `PUT /admin/agency/invitation/${_id}/approve`],
  ['GET /admin/agency/transfers', 'transfers', ({ _id }) => `POST /admin/agency/transfers/${_id}/approve`],
  [
    'GET /admin/dealer-transfers/holds?limit=200',
    'holds',
    ({ id }) => `POST /admin/dealer-transfers/holds/${id}/reject`,
  ],
]

/**
 * A call is written as method and path with one space between them, so the path itself must not
 * contain any. The body is dropped for GET.
 */
async function send(call: string, body?: object) {
  const [method = '', path = ''] = call.split(' ')
  return emre.send(method, path, method === 'GET' ? undefined : body)
}

test('whatever waits is decided once, and then waits no more', async () => {
  for (const [list, field, deed] of queues) {
    const read = async (): Promise<Row[]> => {
      const { data } = await send(list)
      return field ? data[field] : data
    }
    // Something has to wait in each queue from the start. With an empty one, first would be {} and
    // the deed would ask for an id of undefined.
    const [first = {}, ...others] = await read()
    // The pending part holds the url or name that pictures, covers and nicknames must send back.
    // Other queues get an empty body.
    const decide = () => send(deed(first), first.pending ?? {})
    // The array is evaluated in order, so the second call starts after the first is answered. The
    // list goes along as the message, to tell which queue failed.
    expect([(await decide()).error, (await decide()).error], list).toEqual([undefined, 'ALREADY_DECIDED'])
    // The rest must be unchanged and in the same order, which shows that no other entry was
    // touched.
    expect(await read(), list).toEqual(others)
  }
})

test('a newer picture is another decision, and its owner hears of it', async () => {
  const ayse = await signIn(server.address, 'ayse')
  // Uploads have to go to the staff's queue for this test, so this is switched on before the first
  // one.
  await server.control.press('New profile pictures wait for approval', { wait: true })
  const upload = async (name: string) => {
    const form = new FormData()
    form.append('profileImage', await (await fetch(`${server.address}art/avatar/${name}.webp`)).blob(), 'me.webp')
    await ayse.send('POST', '/auth/profile/picture/upload', form)
    // Whoever has waited longest comes first, so the newest upload is the last item.
    return (await send(`GET /admin/approvals/avatars?${page}`)).data.items.at(-1).pending.url
  }
  // The spaces around the reason are deliberate: the notification below must show it trimmed, in
  // brackets.
  const decide = (deed: string, url: string) =>
    send(`POST /admin/approvals/avatars/${ayse.id}/${deed}`, { url, reason: ' Çok bulanık ' })

  const blurred = await upload('can')
  await decide('reject', blurred)
  // After the rejection the picture is no longer served under its address.
  expect((await fetch(blurred)).status).toBe(404)
  const { notifications } = (await ayse.send('GET', '/notifications?page=1&limit=1')).data
  expect(notifications).toMatchObject([{ message: expect.stringContaining('(Çok bulanık)') }])

  const sharp = await upload('zeynep')
  // The old address is sent while the new picture waits under the same person's id. It must be
  // refused and leave the new one waiting, which the next approval relies on.
  expect((await decide('approve', blurred)).error).toBe('ALREADY_DECIDED')
  await decide('approve', sharp)
  expect((await ayse.send('GET', '/auth/me')).data.user.profilePicture).toBe(sharp)
})

test('a report comes before the settled ones; whoever is warned learns nothing of who told', async () => {
  const [ayse, can] = await Promise.all([signIn(server.address, 'ayse'), signIn(server.address, 'can')])
  const read = async () => (await send('GET /admin/reports?page=1&limit=20')).data.reports
  const latestOf = async (who: Visitor) =>
    (await who.send('GET', '/notifications?page=1&limit=1')).data.notifications[0].message

  const [post] = (await send('GET /admin/posts?page=1&limit=20')).data.posts
  const flag = () => send(`PUT /admin/posts/${post._id}/flag`, { reason: 'Çalışan Paneli' })
  // The same post and reason twice: the first makes a report, the second meets it while it is
  // pending.
  expect([(await flag()).error, (await flag()).error]).toEqual([undefined, 'ALREADY_FLAGGED'])
  await can.send('POST', '/reports', { reportedUserId: ayse.id, category: 'scam', reason: 'Can here: she lies' })
  const waiting = async () => (await read()).filter(({ status }: { status: string }) => status === 'pending')
  const before = await waiting()
  // Among the pending reports the newest come last, so the flag and then Can's report are the
  // final two.
  expect(before.slice(-2)).toMatchObject([
    { reportedBy: { username: 'Emre' }, reportedContent: { type: 'post' } },
    { reportedBy: { username: 'Can' }, reportedUser: { username: 'Ayşe' }, category: 'scam' },
  ])
  // The full list must begin with exactly the pending reports, so settled ones can't stand between
  // them. This needs all pending ones to fit on the page of 20.
  expect((await read()).slice(0, before.length)).toEqual(before)

  // The last one is Can's report about Ayşe, so she is warned and he is told.
  const { _id } = before.at(-1)
  await send(`PUT /admin/reports/${_id}/review`, { resolution: 'action_taken', actionTaken: 'warning' })
  expect(await waiting()).toEqual(before.slice(0, -1))
  expect(await latestOf(ayse)).toMatch(/broke our rules/)
  // Can's reason begins with his own name, so this one check covers both the name and the words of
  // the report.
  expect(await latestOf(ayse)).not.toContain('Can')
  expect(await latestOf(can)).toMatch(/stepped in/)
})

test('a new banner shows at home until it is switched off', async () => {
  const shown = async (): Promise<string[]> =>
    (await send('GET /admin/banners/active?location=home')).data.banners.map(({ title }: { title: string }) => title)
  const form = new FormData()
  form.append('bannerImage', await (await fetch(`${server.address}art/banner/vip.webp`)).blob(), 'banner.webp')
  // A picture without a title is refused. The same form is sent again with a title, whose spaces
  // must be gone when it is shown.
  expect((await send('POST /admin/banners', form)).error).toBe('VALIDATION_ERROR')
  form.append('title', ' Yılbaşı ')
  await send('POST /admin/banners', form)
  expect(await shown()).toContain('Yılbaşı')

  const { _id } = (await send('GET /admin/banners')).data.banners.at(-1)
  await send(`PUT /admin/banners/${_id}`, { status: 'inactive' })
  expect(await shown()).not.toContain('Yılbaşı')
  // Switching off hides the banner at home but keeps it in the staff's list.
  expect((await send('GET /admin/banners')).data.banners.at(-1)).toMatchObject({ title: 'Yılbaşı', status: 'inactive' })
})

test('held beans go on or back, a trusted sender waits no more, and a dealer who is gone gets nothing', async () => {
  const [deniz, burak] = await Promise.all([signIn(server.address, 'deniz'), signIn(server.address, 'burak')])
  await server.control.press('Give or take', { person: 'deniz', coins: 0, beans: 1200 })
  // Rounds down, so fractions in the balance don't matter to the numbers below.
  const purse = async () => Math.floor((await deniz.send('GET', '/economy/wallet')).data.wallet.usdWithdrawable)
  const holds = async () => (await send('GET /admin/dealer-transfers/holds?limit=200')).data
  const payOut = async () => {
    const wish = { coindealerPlayerId: burak.id, amount: 600, source: 'personal' }
    await deniz.send('POST', '/economy/transfer/coindealer', wish)
    // The newest hold comes last. If the transfer was not held, this gives some older hold
    // instead, or undefined.
    return (await holds()).holds.at(-1)
  }
  const before = await holds()

  const first = await payOut()
  expect(first).toMatchObject({ amount: 600, user: { username: 'Deniz' }, dealer: { roles: ['coindealer'] } })
  // The beans leave the purse when the transfer is asked for, not when it is approved: 1212 less
  // 600 is 612. The rejection brings it back to 1212.
  expect(await purse()).toBe(612)
  await send(`POST /admin/dealer-transfers/holds/${first.id}/reject`, { reason: '' })
  expect(await purse()).toBe(1212)

  const { id } = await payOut()
  await send(`POST /admin/dealer-transfers/holds/${id}/approve`, { trust: true })
  // The result is not used, since this transfer should no longer be held after the trust given
  // above.
  await payOut()
  // Two transfers of 600 have left 1212, which makes 12. The pending total is back at its start,
  // so the last one went through without waiting.
  expect([await purse(), (await holds()).pending]).toEqual([12, before.pending])

  // The sample data has a hold whose dealer is not stored, which the row shows as null.
  const lost = before.holds.find(({ dealer }: { dealer: object | null }) => !dealer)
  const passOn = await send(`POST /admin/dealer-transfers/holds/${lost.id}/approve`, { trust: true })
  // The refused approval must leave that hold pending, so count and sum stay as they were.
  expect([passOn.error, (await holds()).pending]).toEqual(['NOT_A_DEALER', before.pending])
})
