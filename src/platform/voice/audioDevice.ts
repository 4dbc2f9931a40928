import { AudioDeviceModule, AudioEngineAvailability, AudioSession } from '@livekit/react-native'
import { AppState, DeviceEventEmitter, Platform } from 'react-native'
import { network } from '../network'
import type { AudioDevice } from './audioDevice.types'
import { setRecovery } from './interruptions'
import { nativeCall } from './nativeCall'
import { voicePermissions } from './permissions'
import { phoneMode } from './phoneMode'
import { tuningCalls } from './voiceTuning'

const isAndroid = Platform.OS === 'android'

/** Between the start of a connection and its end. */
let isRouting = false

const onAndroid = async (operation: string, ...values: unknown[]) =>
  isAndroid && (await nativeCall('AudioEnhancer', operation, ...values)).isDone

/** The last value of each, since repeating them costs a moment of sound. */
const sent = new Map<string, string>()

function ensureSpeaker() {
  if (isRouting && !phoneMode.isActive()) onAndroid('forceMediaMode')
}

AppState.addEventListener('change', (state) => {
  if (state === 'active') ensureSpeaker()
})

export const audioDevice: AudioDevice = {
  async prepare() {
    await phoneMode.prime()
    if (!phoneMode.isActive()) await onAndroid('forceMediaMode')
    isRouting = true
    if (isAndroid) return
    await AudioSession.configureAudio({ ios: { defaultOutput: 'speaker' } }).catch(warn)
    await AudioSession.startAudioSession().catch(warn)
  },
  enterRoom: () => phoneMode.applyStored(),
  ensureSpeaker,
  release(isFinal) {
    if (isRouting) onAndroid('restoreNormalMode')
    isRouting = false
    if (isFinal) phoneMode.stop()
  },
  async endSession() {
    if (!isAndroid) await AudioSession.stopAudioSession().catch(() => {})
  },

  requestMicrophone: () => voicePermissions.microphone(),
  wantsBareMicrophone: async () => isAndroid && (await nativeCall('AudioEnhancer', 'isAecRawMicTest')).value === true,
  setVoiceMuted: async (isMuted) =>
    (await nativeCall(isAndroid ? 'AudioEnhancer' : 'MusicStreamModule', 'setVoiceMuted', isMuted)).isDone,
  setSpeakerMuted: (isMuted) => onAndroid('setSpeakerMute', isMuted),
  async setNoiseLevel(level) {
    if (isAndroid) return onAndroid('setNoiseLevel', level)
    if ((await nativeCall('AudioNoise', 'setNoiseLevel', level)).isDone) return true
    const operation = level > 0 ? 'enableNoiseSuppression' : 'disableNoiseSuppression'
    return (await nativeCall('AudioNoise', operation)).isDone
  },
  tune(tuning) {
    for (const [operation, ...values] of tuningCalls(tuning)) {
      // Of all these, iPhones know the engine of strong noise suppression alone.
      if (!isAndroid && operation !== 'setStrongNoiseEngine') continue
      const text = JSON.stringify(values)
      if (sent.get(operation) === text) continue
      sent.set(operation, text)
      nativeCall(isAndroid ? 'AudioEnhancer' : 'AudioNoise', operation, ...values)
    }
  },
  setsLoudness: isAndroid,
  rightsTakeMs: isAndroid ? 0 : 7000,
  cleansByItself: false,

  onHandover(listener) {
    let last: string | undefined
    return network.subscribe(({ connected, type }) => {
      if (!connected || type === 'none' || type === 'unknown') return
      if (last && type !== last) listener()
      last = type
    })
  },
  setPhoneMode: (isOn) => (isOn ? phoneMode.enable() : phoneMode.disable()),
  onCall(listener) {
    const subscription = DeviceEventEmitter.addListener('YuvoCallInterruption', (event) => {
      if (isAndroid && !phoneMode.isActive()) listener(event?.active === true)
    })
    return () => subscription.remove()
  },
  onRecovery(recover) {
    setRecovery(recover)
    return () => setRecovery(null)
  },
  async isEngineRunning() {
    try {
      return AudioDeviceModule.isEngineRunning()
    } catch {
      return true
    }
  },
  async restartEngine() {
    await AudioSession.startAudioSession().catch(() => {})
    await AudioDeviceModule.setEngineAvailability(AudioEngineAvailability.none).catch(warn)
    await AudioDeviceModule.setEngineAvailability(AudioEngineAvailability.default).catch(warn)
  },

  echo: {
    isAvailable: async () => isAndroid && (await nativeCall('AudioEnhancer', 'isAiAecAvailable')).value === true,
    async state() {
      const state = ((await nativeCall('AudioEnhancer', 'getAecState')).value ?? {}) as Record<string, unknown>
      return {
        mode: typeof state.mode === 'string' ? state.mode : undefined,
        isBlocked: state.blocked === true,
        isHybrid: state.hybrid === true,
        isRunning: state.running === true,
      }
    },
    setChoice: (choice) => onAndroid('setAiAecUserChoice', choice === null ? -1 : Number(choice)),
    setPreferred: (isPreferred) => onAndroid('setAiAecPreferred', isPreferred),
    clearBlock: () => onAndroid('clearAiAecBlock'),
    onFailed(listener) {
      const subscription = DeviceEventEmitter.addListener('YuvoAiAecFailed', (event) =>
        listener(event?.hybrid === true),
      )
      return () => subscription.remove()
    },
  },
}

const warn = (error: unknown) => console.warn('The audio session refused', error)
