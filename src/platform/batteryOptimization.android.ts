import { applicationId } from 'expo-application'
import { ActivityAction, startActivityAsync } from 'expo-intent-launcher'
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
      { text: allow, onPress: askSystem },
    ])
  } catch {
    // The room goes on all the same, and the question comes again another time.
  }
}

/** Some phones lack that question. Then the app's own page has the choice. */
const askSystem = () =>
  startActivityAsync(ActivityAction.REQUEST_IGNORE_BATTERY_OPTIMIZATIONS, { data: `package:${applicationId}` })
    .catch(() => Linking.openSettings())
    .catch(() => {})
