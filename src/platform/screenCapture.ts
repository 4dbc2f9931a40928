import { designName } from 'expo-device'
import { NativeEventEmitter, type NativeModule, NativeModules, Platform } from 'react-native'
import type { ScreenCapture } from './screenCapture.types'

type Detector = NativeModule & { getCapabilities(): Promise<unknown> }

const detector: Detector | undefined = Platform.OS === 'android' ? NativeModules.ScreenCaptureDetector : undefined

export const screenCapture: ScreenCapture = {
  subscribe(listener) {
    if (!detector) return null
    const subscription = new NativeEventEmitter(detector).addListener('ScreenCaptureDetected', listener)
    return () => subscription.remove()
  },
  capabilities: async () => detector?.getCapabilities() ?? null,
  designName: designName ?? '',
}
