import { type AppleAudioCategoryOption, registerGlobals, setupIOSAudioManagement } from '@livekit/react-native'
import { Platform } from 'react-native'
import type { VoiceSound } from './voiceSound.types'

const speaking: AppleAudioCategoryOption[] = [
  'mixWithOthers',
  'allowBluetooth',
  'allowBluetoothA2DP',
  'allowAirPlay',
  'defaultToSpeaker',
]

/** Phones play every voice by themselves. */
export const voiceSound: VoiceSound = {
  prepare() {
    registerGlobals({ autoConfigureAudioSession: false })
    if (Platform.OS !== 'ios') return
    setupIOSAudioManagement(true, {
      playout: { audioCategory: 'playback', audioCategoryOptions: ['mixWithOthers'], audioMode: 'default' },
      recording: { audioCategory: 'playAndRecord', audioCategoryOptions: speaking, audioMode: 'videoChat' },
    })
  },
  play: () => {},
  stop: () => {},
  // The module that plays them does it.
  mixSongs: async () => {},
  unlock: () => {},
}
