/// <reference types="node" />
import { createServer, type IncomingMessage } from 'node:http'
import type { AddressInfo } from 'node:net'
import { inspect } from 'node:util'
import axios from 'axios'
import { afterAll, beforeEach, expect, test, vi } from 'vitest'

const phone = vi.hoisted(() => ({ page: 'MainTabs', signedAt: [] as number[] }))

vi.mock('../pages/navigation', () => ({
  navigationRef: { isReady: () => true, getCurrentRoute: () => ({ name: phone.page }) },
  resetTo: (page: string) => {
    phone.page = page
  },
}))
vi.mock('@/platform/signer', () => ({
  signer: { sign: (method: string, path: string, time: number) => phone.signedAt.push(time) && `${method} ${path}` },
}))

type Answer = { status?: number; body?: unknown; headers?: Record<string, string>; wait?: Promise<unknown> } | 'cut'
type Request = { line: string; headers: IncomingMessage['headers']; body: Record<string, unknown> }

/** The next answers of each path; afterwards and elsewhere everything succeeds. */
let script: Record<string, Answer[]>
let wire: Request[]

const server = createServer(async (request, response) => {
  const text = (await request.toArray()).join('')
  const { method, url = '', headers } = request
  wire.push({ line: `${method} ${url}`, headers, body: JSON.parse(text || '{}') })

  const answer = script[url]?.shift() ?? {}
  if (answer === 'cut') return response.destroy()
  await answer.wait
  const { status = 200, body = { success: true, data: 'fine' } } = answer
  response.writeHead(status, { 'Content-Type': 'application/json', ...answer.headers })
  response.end(typeof body === 'string' ? body : JSON.stringify(body))
})
await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
afterAll(() => server.close())

vi.stubEnv('EXPO_PUBLIC_API_BASE_URL', `http://127.0.0.1:${(server.address() as AddressInfo).port}`)
// Node has no XMLHttpRequest, and its own transport names failures differently.
axios.defaults.adapter = 'fetch'
const { call: typedCall, getShared } = await import('./call')
const { banEvents } = await import('../buses')
const { getDeviceId } = await import('../deviceId')
const { noteNetwork } = await import('./outage')
const { clearSession, sessionNumber, setHalfSession, setSession } = await import('../session')
const { refreshEarly } = await import('./tokenRefresh')

/** Routes of the real service come and go; these stay. */
const call = typedCall as unknown as (
  route: string,
  params?: object,
  body?: object,
  options?: object,
) => Promise<unknown>

const kept = (name: string) => localStorage.getItem(name)
const lines = () => wire.map(({ line, headers }) => `${line} ${headers.authorization?.slice('Bearer '.length) ?? '-'}`)
const signIn = (name: string) =>
  setSession({ tokens: { accessToken: `${name}-1`, refreshToken: `${name}-r1` }, user: { _id: name } })
const bans: unknown[] = []
banEvents.on('BAN_DETECTED', ({ type }) => bans.push(type))

beforeEach(async () => {
  const store = new Map<string, string>()
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => store.get(key) ?? null,
    setItem: (key: string, text: string) => store.set(key, text),
    removeItem: (key: string) => store.delete(key),
  })
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  localStorage.setItem('fcmToken', 'push')
  await signIn('ayse')
  noteNetwork({ type: 'wifi' })
  script = {}
  wire = []
  bans.length = 0
  phone.page = 'MainTabs'
  phone.signedAt.length = 0
})

const refused = (status: number, error = 'NO', more = {}): Answer => ({
  status,
  body: { success: false, error, message: `Said ${error}`, ...more },
})
const renewed: Answer = { body: { tokens: { accessToken: 'ayse-2', refreshToken: 'ayse-r2' } } }
const untouched = { accessToken: 'ayse-1', fcmToken: 'push', page: 'MainTabs', bans: [] }

test.each<{
  name: string
  me: Answer[]
  options?: object
  refresh?: Answer[]
  outcome: unknown
  sent?: string[]
  after?: Partial<Record<keyof typeof untouched, unknown>>
}>([
  { name: 'an answer gives its data', me: [], outcome: 'fine' },
  { name: 'an answer without data is the data', me: [{ body: { tokens: 1 } }], outcome: { tokens: 1 } },
  {
    name: 'a refusal keeps what the server said',
    me: [refused(400, 'ROOM_FULL', { code: 'YV-7', requestId: 'r7' })],
    outcome: {
      kind: 'refused',
      status: 400,
      error: 'ROOM_FULL',
      message: 'Said ROOM_FULL',
      code: 'YV-7',
      requestId: 'r7',
    },
  },
  { name: 'success can be a refusal', me: [refused(200, 'EMPTY')], outcome: { kind: 'refused', error: 'EMPTY' } },
  {
    name: 'a page of some proxy is no answer',
    me: [{ body: '<html>Welcome to our hotel</html>' }],
    outcome: { kind: 'network', status: 200, message: '' },
  },
  { name: 'a lost connection', me: ['cut'], outcome: { kind: 'network', code: 'YV-N02', message: '' } },
  {
    name: 'an expired token is renewed once, unnoticed',
    me: [refused(401)],
    refresh: [renewed],
    outcome: 'fine',
    sent: ['GET /auth/me ayse-1', 'POST /auth/refresh -', 'GET /auth/me ayse-2'],
    after: { accessToken: 'ayse-2' },
  },
  {
    name: 'a renewed token that is refused too is not renewed again',
    me: [refused(401), refused(401)],
    refresh: [renewed],
    outcome: { kind: 'refused', status: 401 },
    sent: ['GET /auth/me ayse-1', 'POST /auth/refresh -', 'GET /auth/me ayse-2'],
    after: { accessToken: 'ayse-2' },
  },
  {
    name: 'a refused refresh token ends the session',
    me: [refused(401)],
    refresh: [refused(400)],
    outcome: { kind: 'refused', status: 401 },
    after: { accessToken: null, page: 'Login' },
  },
  ...Object.entries<Answer>({
    'got lost': 'cut',
    'came from a broken service': refused(502),
    'came from a busy service': refused(429),
    'came from a proxy': { body: '<html>Welcome to our hotel</html>' },
    'was turned away by a proxy': { status: 413, body: '<html>Request Entity Too Large</html>' },
  }).map(([how, answer]) => ({
    name: `people stay signed in when the answer to a refresh ${how}`,
    me: [refused(401)],
    refresh: [answer],
    outcome: { kind: 'refused', status: 401 },
  })),
  {
    name: 'a refresh that finds another device there says so',
    me: [refused(401)],
    refresh: [refused(401, 'SESSION_REPLACED')],
    outcome: { kind: 'abandoned' },
    after: { accessToken: null, page: 'Login', bans: ['SESSION_REPLACED'] },
  },
  {
    name: 'another device took over',
    me: [refused(401, 'SESSION_REPLACED')],
    outcome: { kind: 'abandoned' },
    after: { accessToken: null, bans: ['SESSION_REPLACED'] },
  },
  {
    name: 'a quiet call hears of a ban, and ends nothing',
    me: [refused(403, 'ACCOUNT_BANNED')],
    options: { quiet: true },
    outcome: { kind: 'refused', error: 'ACCOUNT_BANNED' },
  },
  {
    name: 'a banned account loses its push messages too',
    me: [refused(403, 'ACCOUNT_BANNED')],
    outcome: { kind: 'abandoned' },
    after: { accessToken: null, fcmToken: null, bans: ['ACCOUNT_BANNED'] },
  },
])('$name', async ({ me, options, refresh = [], outcome, sent, after }) => {
  script = { '/auth/me': me, '/auth/refresh': refresh }

  const result = await call('GET /auth/me', {}, undefined, options).catch((error) => ({
    ...error,
    message: error.message,
  }))

  expect(result).toEqual(typeof outcome === 'string' ? outcome : expect.objectContaining(outcome as object))
  if (sent) expect(lines()).toEqual(sent)
  expect({ accessToken: kept('accessToken'), fcmToken: kept('fcmToken'), page: phone.page, bans }).toEqual({
    ...untouched,
    ...after,
  })
  expect(inspect(vi.mocked(console.error).mock.calls, { depth: null })).not.toContain('ayse')
})

test('on the page that tells of a ban, a refused call ends nothing: back in the app, people still read why', async () => {
  phone.page = 'Banned'
  script = { '/auth/me': [refused(403, 'ACCOUNT_BANNED')] }
  await expect(call('GET /auth/me')).rejects.toMatchObject({ kind: 'abandoned' })
  expect([kept('accessToken'), bans]).toEqual(['ayse-1', []])
})

test('however many calls find the token expired, there is one refresh', async () => {
  script = { '/auth/me': [refused(401), refused(401), refused(401)], '/auth/refresh': [renewed] }

  expect(await Promise.all([1, 2, 3].map(() => call('GET /auth/me')))).toEqual(['fine', 'fine', 'fine'])

  expect(wire.filter(({ line }) => line === 'POST /auth/refresh')).toEqual([
    expect.objectContaining({ body: { refreshToken: 'ayse-r1', deviceId: await getDeviceId() } }),
  ])
  expect(wire).toHaveLength(7)
  expect(kept('refreshToken')).toBe('ayse-r2')
})

test('new tokens that a full phone refuses hold all the same', async () => {
  script = { '/auth/me': [refused(401)], '/auth/refresh': [renewed, refused(401)] }
  vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new Error('QuotaExceededError')
  })
  expect([await call('GET /auth/me'), await call('GET /auth/me')]).toEqual(['fine', 'fine'])
  expect(lines().at(-1)).toBe('GET /auth/me ayse-2')
})

test('a refused refresh ahead of time ends no session, unless a call needed it too', async () => {
  script = { '/auth/refresh': [refused(401), refused(401)] }
  expect(await refreshEarly()).toBeNull()
  expect([kept('accessToken'), phone.page]).toEqual(['ayse-1', 'MainTabs'])

  script['/auth/me'] = [refused(401)]
  await Promise.all([refreshEarly(), call('GET /auth/me').catch(() => {})])
  expect([kept('accessToken'), phone.page]).toEqual([null, 'Login'])
})

test('a sign-in that ends before its profile is complete leads to the login page', async () => {
  await setHalfSession({ tokens: { accessToken: 'ayse-1' } })
  script = { '/auth/me': [refused(401)] }
  await call('GET /auth/me').catch(() => {})
  expect([kept('accessToken'), phone.page]).toEqual([null, 'Login'])
})

test('a call after the end of a session ends nothing anew', async () => {
  await clearSession()
  const ended = sessionNumber()
  script = { '/auth/me': [refused(401)] }
  await call('GET /auth/me').catch(() => {})
  expect(sessionNumber()).toBe(ended)
})

test.each<[string, Record<string, Answer>]>([
  ['a good answer', { '/auth/me': {} }],
  ['a lost connection', { '/auth/me': { status: 502, body: 'Bad gateway' } }],
  ['an expired token', { '/auth/me': refused(401) }],
  ['a ban', { '/auth/me': refused(403, 'ACCOUNT_BANNED') }],
  ['a renewed token', { '/auth/me': refused(401), '/auth/refresh': renewed }],
  ['a refused refresh', { '/auth/me': refused(401), '/auth/refresh': refused(401) }],
])('%s that comes late leaves the next person alone', async (_name, answers) => {
  let answerNow = () => {}
  const wait = new Promise<void>((resolve) => {
    answerNow = resolve
  })
  const late = Object.keys(answers).at(-1) as string
  script = Object.fromEntries(Object.entries(answers).map(([path, answer]) => [path, [answer]]))
  script[late] = [{ ...(answers[late] as object), wait }]

  const result = call('GET /auth/me')
  await expect.poll(() => wire.at(-1)?.line).toContain(late)
  await clearSession()
  await signIn('can')
  answerNow()

  await expect(result).rejects.toMatchObject({ kind: 'abandoned' })
  expect([kept('accessToken'), kept('refreshToken'), bans, phone.page]).toEqual(['can-1', 'can-r1', [], 'MainTabs'])
  expect(lines().filter((line) => line.includes('can-1'))).toEqual([])
})

test('a stale signature is made anew by the clock of the server, once', async () => {
  const date = new Date(Date.now() + 3_600_000).toUTCString()
  script['/auth/me'] = [{ ...(refused(401, 'SIGNATURE_EXPIRED') as object), headers: { Date: date } }]

  expect(await call('GET /auth/me')).toBe('fine')

  const [first = 0, second = 0] = phone.signedAt
  expect(Math.round((second - first) / 60_000)).toBe(60)
  expect(wire[1]?.headers).toMatchObject({ 'x-sig': 'get /api/v1/auth/me', 'x-sig-ts': `${second}`, 'x-sig-kid': 'v1' })
  expect(lines()).toEqual(['GET /auth/me ayse-1', 'GET /auth/me ayse-1'])
})

test.each([
  ['GET /rooms/:id/gifts', { id: 'a/../b?c', page: 2, to: undefined }, 'GET /rooms/a%2F..%2Fb%3Fc/gifts?page=2'],
  ['GET /rooms/:id', { id: '..' }, undefined],
  ['DELETE /rooms/:id', { id: '' }, undefined],
])('%s with %o', async (route, params, line) => {
  await call(route, params).catch((error) => expect(error).toMatchObject({ kind: 'refused' }))
  expect(wire[0]?.line).toBe(line)
})

test('a key stands where the service looks for it', async () => {
  await call('POST /buy', {}, { item: 'cap' }, { key: 'one' })
  await call('POST /buy', {}, { item: 'cap' }, { key: 'two', keyIn: 'body' })
  await call('POST /buy', {}, { item: 'cap' })
  expect(wire.map(({ headers, body }) => [headers['idempotency-key'], body.idempotencyKey])).toEqual([
    ['one', undefined],
    [undefined, 'two'],
    [undefined, undefined],
  ])
})

const page = '<html>Gateway Time-out</html>'
const silence: Answer = { wait: new Promise(() => {}) }

test.each<[string, string, Answer, object, options?: object]>([
  ['a change, and a broken line', 'PUT', 'cut', { kind: 'network', error: 'NO_ANSWER', code: 'YV-N02' }],
  ['a change, and silence', 'POST', silence, { kind: 'network', error: 'NO_ANSWER', code: 'YV-N01' }],
  [
    "a change, and a proxy's page instead of the answer",
    'POST',
    { status: 504, body: page },
    { kind: 'network', error: 'NO_ANSWER', status: 504, data: page },
  ],
  [
    'a change, and a page that says all is well',
    'POST',
    { body: page },
    { kind: 'network', error: 'NO_ANSWER', status: 200 },
  ],
  [
    'a change that a proxy turned away',
    'POST',
    { status: 404, body: page },
    { kind: 'network', error: undefined, status: 404 },
  ],
  ['a file that a proxy finds too large', 'POST', { status: 413, body: page }, { kind: 'network', error: 'TOO_LARGE' }],
  ['a service that broke down and says so', 'POST', refused(500), { kind: 'refused', error: 'NO', message: 'Said NO' }],
  ['a look, and silence', 'GET', silence, { kind: 'timeout', error: undefined, code: 'YV-N01' }],
  ['a question, and silence', 'POST', silence, { kind: 'timeout', error: undefined }, { reads: true }],
])('%s', async (_name, method, answer, failure, options) => {
  script['/thing'] = [answer]
  // A busy machine takes its time for an answer that comes.
  const timeoutMs = answer === silence ? 200 : 5000
  const asked = call(`${method} /thing`, {}, undefined, { timeoutMs, ...options })
  await expect(asked).rejects.toMatchObject({ message: '', ...failure })
})

test.each<[string, during: string[], error: string]>([
  ['never left', [], 'NO_CONNECTION'],
  ['may have left as the network came back', ['wifi'], 'NO_ANSWER'],
  ['may have left while it was back', ['wifi', 'none'], 'NO_ANSWER'],
])('a change without a network that %s', async (_name, during, error) => {
  noteNetwork({ type: 'none' })
  script['/thing'] = [silence]
  const changed = call('POST /thing', {}, undefined, { timeoutMs: 500 })
  await expect.poll(() => wire).toHaveLength(1)
  for (const type of during) noteNetwork({ type })
  await expect(changed).rejects.toMatchObject({ kind: 'network', error })
})

test('whoever gives up hears no failure of the network, and a bare call tells only who asks', async () => {
  const visit = new AbortController()
  script['/auth/me'] = [{ wait: new Promise(() => {}) }]
  const result = call('GET /auth/me', {}, undefined, { signal: visit.signal, bare: true })
  await expect.poll(() => wire).toHaveLength(1)
  visit.abort()

  await expect(result).rejects.toMatchObject({ kind: 'cancelled' })
  expect(wire[0]?.headers).toMatchObject({ authorization: 'Bearer ayse-1' })
  expect(Object.keys(wire[0]?.headers ?? {}).filter((name) => name.startsWith('x-'))).toEqual([])
})

test('widgets share a GET until its time is up, it fails, or something is written', async () => {
  const ask = () => getShared('GET /auth/me').catch(() => {})
  const now = vi.spyOn(Date, 'now').mockReturnValue(Date.now())

  await Promise.all([ask(), ask()])
  await ask()
  expect(wire).toHaveLength(1)

  now.mockReturnValue(Date.now() + 2000)
  script['/auth/me'] = [refused(500)]
  await ask()
  await ask()
  expect(wire).toHaveLength(3)

  await call('POST /buy').catch(() => {})
  await ask()
  expect(wire).toHaveLength(5)

  // Somebody sets the clock back.
  now.mockReturnValue(Date.now() - 3_600_000)
  await ask()
  expect(wire).toHaveLength(6)
})
