/*
 * Checks when getFreshGameToken keeps, renews or refuses a token, and which values jwtExpSeconds
 * can't read. The mocks share `store`: the stored token, and a queue from which each call of
 * refreshEarly takes one answer.
 */
import { expect, test, vi } from 'vitest'

const NOW_S = 2_000_000_000
const store = vi.hoisted(() => ({ token: null as string | null, renewed: [] as (string | null)[] }))
vi.mock('@/core/serverClock', () => ({ serverNow: () => NOW_S * 1000 + 999 }))
vi.mock('@/core/session', () => ({ getAccessToken: async () => store.token }))
vi.mock('@/core/calls/tokenRefresh', () => ({ refreshEarly: vi.fn(async () => store.renewed.shift() ?? null) }))

const { refreshEarly } = await import('@/core/calls/tokenRefresh')
const { getFreshGameToken, jwtExpSeconds } = await import('./gameToken')

const tokenWith = (claims: object) => `a.${Buffer.from(JSON.stringify(claims)).toString('base64url')}.c`
/**
 * The name puts bytes beyond ASCII into the claims and a '-' into their base64url, which `decode`
 * has to turn back into '+'.
 */
const endingIn = (seconds: number) => tokenWith({ sub: 'Ayşe ÿ?>', exp: NOW_S + seconds })

// The last column counts the renewals tried. With 120 seconds left a token isn't past the margin
// of 120, so both tries are made; when they bring nothing, it is still given out, as it hasn't
// ended yet. An `exp` that is text counts as none.
test.each([
  ['one that holds', endingIn(600), [], 'stored', 0],
  ['one about to end', endingIn(60), [endingIn(900)], 'renewed', 1],
  ['one about to end, offline', endingIn(120), [], 'stored', 2],
  ['none, and a second try that works', null, [null, endingIn(900)], 'renewed', 2],
  ['one that has ended, offline', endingIn(0), [], null, 2],
  ['one that ends when nobody knows', tokenWith({ exp: '2000000600' }), [], null, 2],
])('%s', async (_name, token, renewed, given, tries) => {
  const expected = { stored: token, renewed: renewed.at(-1) }
  Object.assign(store, { token, renewed: [...renewed] })
  vi.mocked(refreshEarly).mockClear()
  expect(await getFreshGameToken()).toBe(given && expected[given as keyof typeof expected])
  expect(refreshEarly).toHaveBeenCalledTimes(tries)
})

test.each([[undefined], [''], ['a.b'], ['a.b.c.d'], ['a.%%%.c'], [`a.${btoa('null')}.c`]])(
  '%j says nothing',
  (token) => {
    expect(jwtExpSeconds(token)).toBeNull()
  },
)
