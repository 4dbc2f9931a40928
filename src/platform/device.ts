import * as Application from 'expo-application'
import * as Device from 'expo-device'
import { Platform } from 'react-native'
import type { Device as ThisDevice } from './device.types'

const readId = async () =>
  Platform.OS === 'android' ? Application.getAndroidId() : Application.getIosIdForVendorAsync()

// An iPhone that was restarted and not unlocked yet has no id: it is asked again until there is one.
let id: string | null = null

export const device: ThisDevice = {
  id: async () => {
    id ||= await readId().catch(() => null)
    return id || null
  },
  info: {
    platform: Platform.OS,
    osVersion: String(Platform.Version),
    model: Device.modelName ?? '',
    appVersion: Application.nativeApplicationVersion ?? '',
    build: Application.nativeBuildVersion ?? '',
  },
}
