import { PermissionsAndroid, Platform } from 'react-native'
import type { ReasonFor, VoicePermissions } from './permissions.types'

const { PERMISSIONS, RESULTS } = PermissionsAndroid

async function ask(...wanted: Parameters<typeof PermissionsAndroid.request>): Promise<boolean> {
  try {
    return (await PermissionsAndroid.request(...wanted)) === RESULTS.GRANTED
  } catch {
    return false
  }
}

let reasonFor: ReasonFor | undefined

export const voicePermissions: VoicePermissions = {
  explain(next) {
    reasonFor = next
  },
  microphone: () => ask(PERMISSIONS.RECORD_AUDIO, reasonFor?.('microphone')),
  // Older versions give it unasked.
  bluetooth: async () => Number(Platform.Version) < 31 || ask(PERMISSIONS.BLUETOOTH_CONNECT, reasonFor?.('bluetooth')),
}
