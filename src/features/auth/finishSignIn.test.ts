import type { SessionUser, SignIn } from '@protocol/auth'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { authEvents } from '@/core/buses'
import { clearSession } from '@/core/session'
import { closeNotice, useAlertStore } from '@/ui/sheets/alertStore'
import { finishSignIn, finishSocialSignIn } from './finishSignIn'

const pages = vi.hoisted(() => [] as unknown[])

vi.mock('@/core/pages/navigation', () => ({
  resetTo: (page: string) => pages.push(page),
  go: (page: string, params?: object) => pages.push([page, params]),
  navigationRef: { isReady: () => false },
}))

const store = new Map<string, string>()
const events: string[] = []
authEvents.on('AUTH_LOGIN', () => events.push('in'))

beforeEach(() => {
  vi.useFakeTimers()
  store.clear()
  // Somebody else, whose sign-in was never finished.
  for (const key of ['accessToken', 'refreshToken']) store.set(key, 'old')
  store.set('user', '{"_id":"old"}')
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => store.get(key) ?? null,
    setItem: (key: string, text: string) => store.set(key, text),
    removeItem: (key: string) => store.delete(key),
  })
  pages.length = 0
  events.length = 0
})
afterEach(() => vi.useRealTimers())

const pass = (ms = 1000) => vi.advanceTimersByTimeAsync(ms)
const notice = () => useAlertStore.getState().notice
const isShown = () => useAlertStore.getState().phase === 'open'
const pressOk = () => closeNotice(notice().buttons[0]?.onPress)

const tokens = { accessToken: 'new', refreshToken: 'new' }
const answer = (user: Partial<SessionUser> = {}, rest: Partial<SignIn> = {}) =>
  ({ tokens, user: { _id: 'new', location: 'Turkey', ...user }, ...rest }) satisfies Partial<SignIn>

const password = (found?: Partial<SignIn>) => finishSignIn('password', found)
const google = (found?: Partial<SignIn>) => finishSocialSignIn('google', found)
const profile = (found?: Partial<SignIn>) => finishSignIn('profile', found)
const signUp = (found?: Partial<SignIn>) => finishSignIn('signUp', found)
const reset = (found?: Partial<SignIn>) => finishSignIn('reset', found)
const register = (found?: Partial<SignIn>) => finishSignIn('register', found)

const form = [
  'CompleteProfile',
  expect.objectContaining({ mode: 'google', fullName: '', email: 'a@b.c', photo: '', user: expect.anything() }),
]
const banned = { isBanned: true, banReason: 'Spam' }

/** `stored`: whose access token and user lie there afterwards. */
test.each<[string, () => Promise<void>, stored: string, page: unknown, title?: string]>([
  ['password', () => password(answer()), 'new new', 'MainTabs'],
  ['password, no profile', () => password(answer({ location: '' })), 'new new', 'CompleteProfile'],
  ['password, a country only', () => password(answer({ profileCompleted: false })), 'new new', 'CompleteProfile'],
  ['password, banned', () => password(answer(banned)), '- new', 'Banned', 'Account Banned'],
  ['password, banned device', () => password(answer({ ...banned, isAdvancedBanned: true })), 'old old', 'DeviceBanned'],
  ['password, no user', () => password({ tokens }), 'old old', undefined, 'Error'],
  ['google', () => google(answer()), 'new new', 'MainTabs'],
  ['google, banned', () => google(answer(banned)), '- new', 'Banned', 'Account Banned'],
  ['google, new', () => google(answer({ email: 'a@b.c' }, { isNewUser: true })), 'new -', form],
  ['google, half done', () => google(answer({ email: 'a@b.c', profileCompleted: false })), 'new -', form],
  ['google, no tokens', () => google({ user: { _id: 'new' }, isNewUser: true }), 'old old', undefined, 'Error'],
  ['profile', () => profile({ user: answer().user }), 'old new', 'MainTabs', 'Welcome!'],
  ['profile, no user', () => profile({}), 'old old', undefined, 'Error'],
  ['sign-up', () => signUp(answer(banned)), 'new new', 'MainTabs', 'Welcome!'],
  ['sign-up, no tokens', () => signUp({ user: answer().user }), 'old old', 'Login', 'Account created'],
  ['reset', () => reset(answer({ location: '' })), 'new new', 'MainTabs'],
  ['reset, unfinished account', () => reset(answer({ profileCompleted: false })), 'new new', 'CompleteProfile'],
  ['reset, no answer', () => reset(undefined), 'old old', 'Login', 'Password Reset'],
  ['register', () => register(answer()), 'new new', 'MainTabs', 'Account Created'],
  ['register, no tokens', () => register({}), 'old old', 'Login', 'Success'],
])('%s', async (_name, finish, stored, page, title) => {
  const end = finish()
  await pass()
  expect(isShown() ? notice().title : undefined).toBe(title)
  if (title) expect(pages).toEqual([])
  pressOk()
  await pass()
  await end

  const user = JSON.parse(store.get('user') ?? '{"_id":"-"}')
  expect(`${store.get('accessToken') ?? '-'} ${user._id}`).toBe(stored)
  expect(store.get('refreshToken')).toBe(store.get('accessToken'))
  expect(events).toEqual(stored === 'new new' || stored === 'old new' ? ['in'] : [])
  expect(pages).toEqual(page ? [page] : [])
})

test.each<[string, () => Promise<void>, end: () => unknown, page: string[]]>([
  ['the ban notice, closed by the back action', () => password(answer(banned)), () => closeNotice(), []],
  ['the welcome, closed by the back action', () => signUp(answer()), () => closeNotice(), ['MainTabs']],
  ['the welcome, after the session ended', () => signUp(answer()), () => clearSession().then(() => closeNotice()), []],
])('%s', async (_name, finish, end, page) => {
  finish()
  await pass()
  expect(isShown()).toBe(true)
  end()
  await pass()
  expect(pages).toEqual(page)
  closeNotice()
  await pass()
})
