import { PermissionsAndroid, Platform } from 'react-native'
import type { VoicePermissions } from './permissions.types'

const { PERMISSIONS, RESULTS } = PermissionsAndroid

async function ask(...wanted: Parameters<typeof PermissionsAndroid.request>): Promise<boolean> {
  try {
    return (await PermissionsAndroid.request(...wanted)) === RESULTS.GRANTED
  } catch {
    return false
  }
}

export const voicePermissions: VoicePermissions = {
  microphone: () =>
    ask(PERMISSIONS.RECORD_AUDIO, {
      title: 'Microphone Permission',
      message: 'This app needs access to your microphone for voice chat',
      buttonNeutral: 'Ask Me Later',
      buttonNegative: 'Cancel',
      buttonPositive: 'OK',
    }),
  // Older versions give it unasked.
  bluetooth: async () =>
    Number(Platform.Version) < 31 ||
    ask(PERMISSIONS.BLUETOOTH_CONNECT, {
      title: 'Bluetooth',
      message: 'Bluetooth kulaklığınla konuşabilmek için gerekli.',
      buttonPositive: 'Tamam',
    }),
}
