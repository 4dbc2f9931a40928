import {
  type AppleAudioCategoryOption,
  AudioDeviceModule,
  AudioEngineMuteMode,
  registerGlobals,
  setupIOSAudioManagement,
} from '@livekit/react-native'
import { Platform } from 'react-native'
import type { VoiceSound } from './voiceSound.types'

const speaking: AppleAudioCategoryOption[] = [
  'mixWithOthers',
  'allowBluetooth',
  'allowBluetoothA2DP',
  'allowAirPlay',
  'defaultToSpeaker',
]

/** The signals of phones keep no reason, and livekit-client looks for one before it gives up a connection. */
const giveSignalsReasons = () =>
  Object.defineProperty(AbortSignal.prototype, 'reason', { get: () => 'called off', configurable: true })

/** Phones play every voice by themselves. */
export const voiceSound: VoiceSound = {
  prepare() {
    giveSignalsReasons()
    registerGlobals({ autoConfigureAudioSession: false })
    if (Platform.OS !== 'ios') return
    setupIOSAudioManagement(true, {
      playout: { audioCategory: 'playback', audioCategoryOptions: ['mixWithOthers'], audioMode: 'default' },
      recording: { audioCategory: 'playAndRecord', audioCategoryOptions: speaking, audioMode: 'videoChat' },
    })
    // Or whoever is muted keeps the microphone, with its mark on the screen and the sound of a call. One that is given
    // back while the system mutes it can also leave all later ones silent.
    AudioDeviceModule.setMuteMode(AudioEngineMuteMode.RestartEngine).catch(() => {})
  },
  play: () => {},
  stop: () => {},
  setVolume: (track, volume) => track.setVolume(volume),
  // The module that plays them does it.
  mixSongs: async () => {},
  unlock: () => {},
}
