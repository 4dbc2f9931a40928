import { designName } from 'expo-device'
import { addScreenshotListener } from 'expo-screen-capture'
import { Platform } from 'react-native'
import type { ScreenCapture } from './screenCapture.types'

const isAndroid = Platform.OS === 'android'

export const screenCapture: ScreenCapture = {
  subscribe(listener) {
    if (!isAndroid) return null
    const subscription = addScreenshotListener(() => listener({ type: 'screenshot' }))
    return () => subscription.remove()
  },
  designName: designName ?? '',
}
