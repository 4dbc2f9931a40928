import { NativeModules, Platform } from 'react-native'

/**
 * Resolves once an iPhone has finished opening or closing other windows:
 * a window opened before that would never show.
 */
export async function waitForNativePresentationIdle(): Promise<void> {
  if (Platform.OS !== 'ios') return
  await NativeModules.YuvoPresentation?.waitForIdle?.()?.catch(() => {})
}
