import { setAudioModeAsync } from 'expo-audio'
import { Platform } from 'react-native'

/** With the right to record, or a room's microphone would fall silent. */
const mode = {
  interruptionMode: 'mixWithOthers',
  playsInSilentMode: true,
  allowsRecording: true,
  shouldPlayInBackground: false,
  shouldRouteThroughEarpiece: false,
} as const

let onAndroid: Promise<void> | undefined

/** Before a sound of our own, or a recording: what a room plays goes on beside it. */
export function soundBeside(): Promise<void> {
  // Rooms have changed it since the last time.
  if (Platform.OS !== 'android') return setAudioModeAsync(mode)
  onAndroid ??= setOnAndroid()
  return onAndroid
}

/** It also sends all sound of the phone to the speaker, unless a room runs as a phone call: so once is enough. */
async function setOnAndroid(): Promise<void> {
  const { phoneMode } = await import('./voice/phoneMode')
  await setAudioModeAsync({ ...mode, shouldRouteThroughEarpiece: phoneMode.isActive() })
}
