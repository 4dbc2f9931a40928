import type { RemoteMessage } from '@react-native-firebase/messaging'
import { expect, test, vi } from 'vitest'

const phone = vi.hoisted(() => ({
  tap: (_message: object) => {},
  first: null as object | null,
  stored: new Map<string, string>(),
}))
vi.mock('react-native', () => ({ PermissionsAndroid: {}, Platform: {} }))
vi.mock('react-native-notify-kit', () => ({ default: {} }))
vi.mock('@react-native-firebase/app', () => ({ getApps: () => [{}] }))
vi.mock('@react-native-firebase/messaging', () => ({
  AuthorizationStatus: {},
  getMessaging: () => ({}),
  getInitialNotification: async () => phone.first,
  onMessage: () => () => {},
  onNotificationOpenedApp(_messaging: object, hear: typeof phone.tap) {
    phone.tap = hear
    return () => {}
  },
  onTokenRefresh: () => () => {},
  setBackgroundMessageHandler() {},
}))
vi.mock('./storage/kv', () => ({
  kv: {
    get: async (key: string) => phone.stored.get(key) ?? null,
    set: async (pairs: Record<string, string>) => {
      for (const [key, text] of Object.entries(pairs)) phone.stored.set(key, text)
    },
  },
}))

const message = (messageId: string): Partial<RemoteMessage> => ({ messageId, data: { type: messageId } })

/** A start of the app. `first`: the message by which Android says that it was started. */
async function start(first: object | null) {
  phone.first = first
  const opened: unknown[] = []
  const { push } = await vi.importActual<typeof import('./push')>('./push.android.ts')
  push.listen({ onMessage() {}, onTap: ({ type }) => opened.push(type), onTokenChange() {} })
  return opened
}

test('a tapped message opens its page once, also when Android starts the app with it again', async () => {
  const opened = await start(message('party'))
  await vi.waitFor(() => expect(opened).toEqual(['party']))
  phone.tap(message('support'))
  await vi.waitFor(() => expect(opened).toEqual(['party', 'support']))

  const later = await start(message('party'))
  await new Promise((resolve) => setTimeout(resolve, 20))
  phone.tap(message('invitation'))
  await vi.waitFor(() => expect(later).toEqual(['invitation']))
})
