import { Alert, Linking } from 'react-native'
import notices from 'react-native-notify-kit'
import type { EnsureBackgroundAllowed } from './batteryOptimization.types'
import { kv } from './storage/kv'

const ASKED = 'batteryOptAsked'

export const ensureBackgroundAllowed: EnsureBackgroundAllowed = async ({ title, message, later, allow }) => {
  try {
    if (!(await notices.isBatteryOptimizationEnabled()) || (await kv.get(ASKED))) return
    await kv.set({ [ASKED]: '1' })
    Alert.alert(title, message, [
      { text: later, style: 'cancel' },
      // The app's own page has the choice on every phone. The list of unrestricted apps, which the library would open, mostly
      // lacks this one.
      { text: allow, onPress: () => Linking.openSettings().catch(() => {}) },
    ])
  } catch {
    // The room goes on all the same, and the question comes again another time.
  }
}
