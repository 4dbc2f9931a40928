/*
 * Runs the registration of push tokens against a simulated phone and server, with the session and
 * the API client left as they are. `phone` stands in for the push module, `kept` is what local
 * storage holds, and the adapter notes each request body in `sent` before it gives `answer`. The
 * single tests look at one setup or one new token. The group at the end follows a token from one
 * person to the next, where a deletion makes the phone give out a new one.
 */
import { AxiosError, type InternalAxiosRequestConfig } from 'axios'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/calls/apiClient'
import { clearSession, clearSessionPreserveFcm, setSession } from '@/core/session'
import { finishSignOut, setupFCM, setupNotificationListeners } from './pushMessaging'

/**
 * `vi.mock` is moved above the imports, so what its factory uses must be hoisted too. The object
 * is shared and changed in place: `pushMessaging` reads its members at each call, so a test can
 * replace one of them at any time.
 */
const phone = vi.hoisted(() => ({
  isAvailable: true,
  requestPermission: async () => true,
  getToken: async (): Promise<string | null> => 'push-1',
  deleteToken: async () => {},
  listen: vi.fn(),
}))
vi.mock('@/platform/push', () => ({ push: phone }))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

type Answer = { status?: number; body: object } | 'none'
/**
 * What the server says to the next requests. 'none' is a lost connection: the request is noted,
 * but no response comes back.
 */
let answer: Answer
let kept: Map<string, string>
const sent: unknown[] = []

// Takes the place of the network beneath axios, so the client's own handling of errors still runs.
// An adapter has to turn a bad status into an error by itself, hence the throw from 400 on. Only
// that error carries a response, which tells a refusal from a lost connection.
apiClient.defaults.adapter = async (config: InternalAxiosRequestConfig) => {
  sent.push(JSON.parse(config.data))
  if (answer === 'none') throw new AxiosError('Network Error', 'ERR_NETWORK', config)
  const { status = 200, body: data } = answer
  const response = { status, data, config, headers: {}, statusText: '' }
  if (status >= 400) throw new AxiosError('refused', 'ERR_BAD_REQUEST', config, {}, response)
  return response
}

// Each test starts with an access token, an empty list of requests and a server that agrees.
// `phone` isn't reset here, so whoever changes it must put it back or set it anew.
beforeEach(() => {
  answer = { body: { success: true } }
  sent.length = 0
  kept = new Map([['accessToken', 'a']])
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, text: string) => kept.set(key, text),
    removeItem: (key: string) => kept.delete(key),
  })
  vi.spyOn(console, 'error').mockImplementation(() => {})
})

const broken = async () => {
  throw new Error('The phone says no')
}

// Each row changes one thing in a setup that would succeed. Where the phone fails before there is
// a token, nothing may be sent, so `requests` is 0. A refusal shows the server's own message if it
// has one, and a lost connection gets a fixed one.
test.each<{ name: string; phone?: Partial<typeof phone>; answer?: Answer; message: string; requests?: number }>([
  { name: 'everything there', message: 'FCM setup complete' },
  { name: 'no Firebase', phone: { isAvailable: false }, message: 'Firebase not available', requests: 0 },
  {
    name: 'notifications refused',
    phone: { requestPermission: async () => false },
    message: 'Permissions not granted',
    requests: 0,
  },
  { name: 'asking fails', phone: { requestPermission: broken }, message: 'Permissions not granted', requests: 0 },
  { name: 'no token', phone: { getToken: async () => null }, message: 'Could not get FCM token', requests: 0 },
  { name: 'reading it fails', phone: { getToken: broken }, message: 'Could not get FCM token', requests: 0 },
  { name: 'no success', answer: { body: { success: false, message: 'Too many' } }, message: 'Too many' },
  { name: 'an answer that says nothing', answer: { body: {} }, message: 'FCM setup failed' },
  { name: 'refused without a word', answer: { status: 400, body: {} }, message: 'FCM setup failed' },
  { name: 'no answer', answer: 'none', message: 'Failed to register FCM token' },
])('$name: $message', async ({ phone: change, answer: given, message, requests = 1 }) => {
  // A copy, for `Object.assign` writes the row's changes into the shared object, and the next row
  // needs the original members.
  const before = { ...phone }
  Object.assign(phone, change)
  answer = given ?? answer

  const result = await setupFCM()
  Object.assign(phone, before)

  const isComplete = message === 'FCM setup complete'
  expect(result).toEqual({ success: isComplete, message, ...(isComplete && { token: 'push-1' }) })
  // The token is stored only after the server has accepted it, so a failed registration leaves
  // none behind.
  expect(kept.get('fcmToken')).toBe(isComplete ? 'push-1' : undefined)
  expect(sent).toEqual(Array(requests).fill({ token: 'push-1', deviceInfo: { platform: 'android', model: 'unknown' } }))
})

test('a new token is kept at once, and registered only for somebody signed in', async () => {
  // The listeners are never fired by the phone here. The test takes the handler for new tokens out
  // of the recorded call and runs it itself.
  setupNotificationListeners(vi.fn(), vi.fn())
  const { onTokenChange } = phone.listen.mock.lastCall?.[0] ?? {}

  await onTokenChange('push-2')
  // From here on nobody is signed in: 'push-3' is still stored, but only 'push-2' was sent.
  kept.delete('accessToken')
  await onTokenChange('push-3')

  expect(kept.get('fcmToken')).toBe('push-3')
  expect(sent).toEqual([expect.objectContaining({ token: 'push-2' })])
})

describe('the token of somebody whose session is over', () => {
  let isOnline: boolean
  // Counts the attempts to delete the token, also those that fail. `number` grows only when one
  // succeeds, so 2 means that the first token is gone.
  let tries: number
  let number: number
  const tokens = () => sent.map((body) => (body as { token: string }).token)
  const signIn = (name: string) => setSession({ tokens: { accessToken: name }, user: { _id: name } })

  // Runs after the outer setup. Ayse is signed in and registered with 'push-1', and her request is
  // forgotten, so that `sent` holds only what comes after her session.
  beforeEach(async () => {
    isOnline = true
    tries = 0
    number = 1
    phone.requestPermission = async () => true
    phone.getToken = async () => `push-${number}`
    phone.deleteToken = async () => {
      tries += 1
      if (!isOnline) throw new Error('SERVICE_NOT_AVAILABLE')
      number += 1
    }
    await signIn('ayse')
    await setupFCM()
    sent.length = 0
  })

  // `after` is the number of the phone's token, then the tokens registered since. With [2] the old
  // token was deleted, but no new one registered: the deletion comes before the question for
  // permission. Without a stored owner the token counts as unknown and goes, even for Ayse
  // herself.
  test.each<[string, next: () => unknown, after: [tokenNumber: number, ...registered: string[]]]>([
    ['stays for herself', () => signIn('ayse'), [1, 'push-1']],
    ['goes when somebody else comes', () => signIn('can'), [2, 'push-2']],
    [
      'goes also when they want no messages',
      () => {
        phone.requestPermission = async () => false
        return signIn('can')
      },
      [2],
    ],
    [
      'goes when an older version has left it',
      () => {
        kept.delete('pushTokenOwner')
        return signIn('ayse')
      },
      [2, 'push-2'],
    ],
  ])('ended by the service, it %s', async (_name, next, after) => {
    await clearSessionPreserveFcm()
    await finishSignOut()
    // A session ended by the service leaves its token stored, so the start of the app alone must
    // not delete it.
    expect(number).toBe(1)
    await next()
    await setupFCM()
    expect([number, ...tokens()]).toEqual(after)
  })

  // The deletion at the sign-out fails, and the stored owner remains as the sign that it is still
  // to be done. In the last row both attempts during setup fail as well, so Can gets no token
  // until `finishSignOut` registers the device.
  test.each([
    ['at the next start', () => finishSignOut(), []],
    ['before the next person is registered', () => signIn('can').then(setupFCM), ['push-2']],
    [
      'at a start of the next person, who could not be registered',
      async () => {
        isOnline = false
        await signIn('can')
        expect(await setupFCM()).toMatchObject({ success: false })
        isOnline = true
        await finishSignOut()
      },
      ['push-2'],
    ],
  ])('signed out without a network, it goes %s', async (_name, next, registered) => {
    isOnline = false
    await clearSession()
    // The sign-out doesn't wait for the deletion. If the network came back before the failed
    // attempt, that one would succeed and nothing would be left to catch up on.
    await expect.poll(() => tries).toBe(1)
    isOnline = true
    await next()
    expect(number).toBe(2)
    // A second run finds no token of somebody else, so it neither deletes nor registers again.
    await finishSignOut()
    expect([number, ...tokens()]).toEqual([2, ...registered])
  })
})
