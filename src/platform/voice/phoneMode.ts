import { type AndroidAudioTypeOptions, AndroidAudioTypePresets, AudioSession } from '@livekit/react-native'
import { AudioModule } from 'expo-audio'
import { Platform } from 'react-native'
import { kv } from '../storage/kv'
import { nativeCall } from './nativeCall'
import { voicePermissions } from './permissions'

/** "true" while somebody wants rooms to run as phone calls, for the sake of their headset. */
const PHONE_MODE_KEY = 'liveroom:phoneMode'

const outputs = ['bluetooth', 'headset', 'speaker', 'earpiece'] as const

const asMedia: AndroidAudioTypeOptions = {
  manageAudioFocus: true,
  audioMode: 'normal',
  audioFocusMode: 'gain',
  audioStreamType: 'music',
  audioAttributesUsageType: 'media',
  audioAttributesContentType: 'speech',
}
const asCall: AndroidAudioTypeOptions = { ...AndroidAudioTypePresets.communication, forceHandleAudioRouting: true }

const isAndroid = Platform.OS === 'android'

/** The person's own wish, for whole visits. */
let isChosen = false
let isSpeaking = false
/** What the phone was last brought to. */
let isOn = false
let turning: Promise<void> = Promise.resolve()
let renewSound = async () => {}

const configure = (audioTypeOptions: AndroidAudioTypeOptions) =>
  AudioSession.configureAudio({ android: { preferredOutputList: [...outputs], audioTypeOptions } })

/** A recorder that never records knows it, without leave to find devices nearby. */
function wearsBluetoothHeadset(): boolean {
  try {
    const recorder = new AudioModule.AudioRecorder({ extension: '.m4a' })
    const inputs = recorder.getAvailableInputs()
    recorder.release()
    return inputs.some(({ type }) => type === 'BluetoothSCO')
  } catch (error) {
    console.warn('The phone names no microphones', error)
    return false
  }
}

const STEP_MS = 20
const MOST_STEPS = 50

/** The library answers before it has done it, and would overlook a start that comes too soon after an end. */
async function untilStarted(isStarted: boolean): Promise<void> {
  for (let step = 0; step < MOST_STEPS; step++) {
    const found = await AudioSession.getAudioOutputs()
    if (found.length > 0 === isStarted) return
    await new Promise((resolve) => setTimeout(resolve, STEP_MS))
  }
}

async function turn(): Promise<void> {
  const isWanted = phoneMode.isActive()
  if (isWanted === isOn) return
  isOn = isWanted
  await nativeCall('AudioEnhancer', 'setOwnCallMode', isWanted)
  if (isWanted) {
    // Refused or not: only the headset hangs on it.
    if (wearsBluetoothHeadset()) await voicePermissions.bluetooth()
    await configure(asCall)
    await AudioSession.startAudioSession()
  } else {
    await AudioSession.stopAudioSession()
    await configure(asMedia)
    await nativeCall('AudioEnhancer', 'forceMediaMode')
  }
  await untilStarted(isWanted)
  // Goes on beside: whoever sits down shouldn't wait for the others' voices.
  renewSound().catch(() => {})
}

function follow(): Promise<void> {
  turning = turning.then(turn).catch((error) => console.warn('The phone mode was refused', error))
  return turning
}

/** Android can run a room as a phone call. Nothing here fails. */
export const phoneMode = {
  isActive: () => isChosen || isSpeaking,
  isChosen: () => isChosen,

  /** Before a connection, so that nothing else decides where the sound goes. */
  async prime() {
    isChosen = isAndroid && (await kv.get(PHONE_MODE_KEY)) === 'true'
  },
  follow,
  async choose(isWanted: boolean) {
    isChosen = isAndroid && isWanted
    // Here, since the phone of somebody on a seat is in a call already.
    if (isChosen) await voicePermissions.bluetooth()
    return follow()
  },
  speak(isWanted: boolean) {
    isSpeaking = isAndroid && isWanted
    return follow()
  },
  stop() {
    isChosen = false
    isSpeaking = false
    return follow()
  },
  /**
   * Voices that play already stay what they were, media or call. The volume keys would change the other one, and after
   * a call they would go on in the earpiece: `renew` lets them begin anew.
   */
  onTurned(renew: () => Promise<void>) {
    renewSound = renew
  },
}
