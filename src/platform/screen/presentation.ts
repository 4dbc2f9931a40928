import { NativeModules, Platform } from 'react-native'

/**
 * Resolves once an iPhone has finished opening or closing other windows:
 * a window opened before that would never show.
 */
export async function waitForNativePresentationIdle(): Promise<void> {
  if (Platform.OS !== 'ios') return
  await NativeModules.YuvoPresentation?.waitForIdle?.()?.catch(() => {})
}

/** Resolves once a window hidden just now has really gone. Only an iPhone takes its time. */
export async function waitForWindowGone(): Promise<void> {
  if (Platform.OS !== 'ios') return
  await new Promise(requestAnimationFrame)
  await new Promise((resolve) => setTimeout(resolve, 50))
  await waitForNativePresentationIdle()
}
