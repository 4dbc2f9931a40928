import { getApps } from '@react-native-firebase/app'
import {
  AuthorizationStatus,
  deleteToken,
  getInitialNotification,
  getMessaging,
  getToken,
  hasPermission,
  onMessage,
  onNotificationOpenedApp,
  onTokenRefresh,
  type RemoteMessage,
  requestPermission,
  setBackgroundMessageHandler,
} from '@react-native-firebase/messaging'
import { PermissionsAndroid, Platform } from 'react-native'
import notices from 'react-native-notify-kit'
import type { Push, PushData } from './push.types'
import { kv } from './storage/kv'

/** There is none in a build without the Firebase file. */
function findFirebase(): boolean {
  try {
    return getApps().length > 0
  } catch {
    return false
  }
}

const isPermitted = (status: number): boolean =>
  status === AuthorizationStatus.AUTHORIZED || status === AuthorizationStatus.PROVISIONAL

const TAPPED = 'tappedPushes'
/** So many messages the library remembers. */
const MAX_TAPPED = 100

/** Once for each message: Android begins an app that it has ended with the tap that began it before, even days later. */
async function openOnce({ messageId, data = {} }: RemoteMessage, open: (data: PushData) => void): Promise<void> {
  const tapped = ((await kv.get(TAPPED).catch(() => null)) ?? '').split(' ')
  if (messageId && tapped.includes(messageId)) return
  await kv.set({ [TAPPED]: [messageId, ...tapped].slice(0, MAX_TAPPED).join(' ') }).catch(() => {})
  open(data)
}

export const push: Push = {
  isAvailable: findFirebase(),

  async requestPermission() {
    // Since Android 13 the system asks. Before, whoever installed the app had agreed.
    if (Number(Platform.Version) < 33) return isPermitted(await requestPermission(getMessaging()))
    const answer = await PermissionsAndroid.request('android.permission.POST_NOTIFICATIONS')
    return answer === PermissionsAndroid.RESULTS.GRANTED
  },

  // The build says that push messages belong to it.
  nameChannel: (name) => notices.createChannel({ id: 'news', name }),

  async getToken() {
    const messaging = getMessaging()
    if (!isPermitted(await hasPermission(messaging))) return null
    return (await getToken(messaging)) || null
  },

  async deleteToken() {
    await notices.cancelDisplayedNotifications()
    await deleteToken(getMessaging())
  },

  listen({ onMessage: hear, onTap, onTokenChange }) {
    const messaging = getMessaging()
    const stops = [
      onMessage(messaging, ({ data = {} }) => hear(data)),
      onNotificationOpenedApp(messaging, (message) => openOnce(message, onTap)),
      onTokenRefresh(messaging, onTokenChange),
    ]
    getInitialNotification(messaging).then(
      (message) => message && openOnce(message, onTap),
      () => {},
    )
    // The system shows these by itself, yet the library wants to hand them over to somebody.
    setBackgroundMessageHandler(messaging, async () => {})
    return () => {
      for (const stop of stops) stop()
    }
  },
}
