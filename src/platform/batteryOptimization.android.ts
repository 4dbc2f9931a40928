import { Alert } from 'react-native'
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
      { text: allow, onPress: () => notices.openBatteryOptimizationSettings().catch(() => {}) },
    ])
  } catch {
    // The room goes on all the same, and the question comes again another time.
  }
}
