import { Alert, NativeModules } from 'react-native'
import type { EnsureBackgroundAllowed } from './batteryOptimization.types'
import { kv } from './kv'

type BatteryOptimization = { isIgnoring(): Promise<boolean>; requestIgnore(): Promise<unknown> }

/** The app's own module, which a build may lack. */
const battery: BatteryOptimization | undefined = NativeModules.BatteryOptimization

const ASKED = 'batteryOptAsked'

export const ensureBackgroundAllowed: EnsureBackgroundAllowed = async ({ title, message, later, allow }) => {
  try {
    if (!battery || (await battery.isIgnoring()) || (await kv.get(ASKED))) return
    await kv.set({ [ASKED]: '1' })
    Alert.alert(title, message, [
      { text: later, style: 'cancel' },
      { text: allow, onPress: () => battery.requestIgnore().catch(() => {}) },
    ])
  } catch {
    // The room goes on all the same, and the question comes again another time.
  }
}
