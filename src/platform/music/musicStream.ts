import { NativeEventEmitter, NativeModules, Platform } from 'react-native'
import type { MusicStream } from './musicStream.types'

const native = NativeModules.MusicStreamModule

/** Unlike other modules of the app, this one's refusals have to be heard: they say why a song can't be played. */
async function ask(operation: string, ...values: unknown[]): Promise<unknown> {
  if (!native) console.warn('❌ MusicStreamModule is NULL — native module not linked')
  return typeof native?.[operation] === 'function' ? native[operation](...values) : false
}

/** The module plays on the phone and streams into the room: both have to follow. */
async function askBoth(forPhone: string, forRoom: string): Promise<void> {
  await ask(forPhone)
  await ask(forRoom)
}

const emitter = native ? new NativeEventEmitter(native) : null

const on =
  <News>(event: string) =>
  (listener: (news: News) => void) => {
    const subscription = emitter?.addListener(event, (news) => listener(news as News))
    return () => subscription?.remove()
  }

export const musicStream: MusicStream = {
  hasCodes: Platform.OS === 'ios',
  decodeAndStream: async (source) => (await ask('decodeAndStream', source)) !== false,
  pauseMusic: () => askBoth('pause', 'pauseStreaming'),
  resumeMusic: () => askBoth('resume', 'resumeStreaming'),
  stopMusic: () => askBoth('stop', 'stopStreaming'),
  cleanupMusic: () => askBoth('cleanup', 'stopStreaming'),
  seekMusic: (seconds) => ask('seekTo', Math.round(1000 * seconds)),
  setMusicVolume: (volume) => ask('setVolume', Math.round(volume)),
  setEqPreset: (name) => ask('setEqPreset', name),
  getAudioDuration: async (path) => Number(await ask('getDuration', path)) || 0,
  async getLocalAudioFiles() {
    const files = await ask('getAudioFiles').catch(() => null)
    return Array.isArray(files) ? files : null
  },

  onMusicProgress: on('onMusicProgress'),
  onMusicComplete: on('onMusicComplete'),
  onMusicError: on('onMusicError'),
}
