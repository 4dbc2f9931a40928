import { setAudioModeAsync } from 'expo-audio'
import { Platform } from 'react-native'
import { recoverIosRoomAudioAfterInAppMedia } from '../voice/interruptions'
import { roomSound } from '../voice/roomSound'

const isAndroid = Platform.OS === 'android'

/** Headphones sound as in a call while anybody may record. */
const playing = {
  interruptionMode: 'mixWithOthers',
  playsInSilentMode: true,
  allowsRecording: false,
  shouldPlayInBackground: false,
  shouldRouteThroughEarpiece: false,
} as const

let isSetOnAndroid = false

/** Before a sound of our own: what a room or another app plays goes on beside it. */
export async function soundBeside(): Promise<void> {
  if (isAndroid) return isSetOnAndroid ? undefined : setOnAndroid()
  // Rooms mix by themselves, and their microphones would fall silent. It would also end a recording, and lose it.
  if (!roomSound.isOn && !roomSound.isTaken()) await setAudioModeAsync(playing)
}

/** It also ends what sounds as a phone call, or moves it to the earpiece. */
async function setOnAndroid(): Promise<void> {
  const { phoneMode } = await import('../voice/phoneMode')
  if (phoneMode.isActive()) return
  isSetOnAndroid = true
  await setAudioModeAsync(playing)
}

/** iPhones want to know, also when a recording is over. */
export async function allowRecording(isAllowed: boolean): Promise<void> {
  if (!isAndroid) await setAudioModeAsync({ ...playing, allowsRecording: isAllowed })
}

/** After a recording: a room that was silent for `taker` sounds again, and is spoken to. */
export async function returnSound(taker: unknown): Promise<void> {
  await allowRecording(false).catch(() => {})
  await roomSound.giveBack(taker)
  recoverIosRoomAudioAfterInAppMedia()
}
