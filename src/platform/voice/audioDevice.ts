import { AudioDeviceModule, AudioEngineAvailability } from '@livekit/react-native'
import { AppState, DeviceEventEmitter, NativeModules, Platform } from 'react-native'
import { network } from '../network'
import type { AudioDevice } from './audioDevice.types'
import { setRecovery } from './interruptions'
import { nativeCall } from './nativeCall'
import { voicePermissions } from './permissions'
import { phoneMode } from './phoneMode'
import { roomSound } from './roomSound'
import { silence } from './silence'
import { tuningCalls } from './voiceTuning'

const isAndroid = Platform.OS === 'android'

/** Without the app's own module, the system cleans what microphones take in. Android 10 and later do it only in calls. */
const cleansByItself = !(isAndroid ? NativeModules.AudioEnhancer : NativeModules.AudioNoise)
const speaksAsCall = isAndroid && cleansByItself && Number(Platform.Version) >= 29

const onAndroid = async (operation: string, ...values: unknown[]) =>
  isAndroid && (await nativeCall('AudioEnhancer', operation, ...values)).isDone

let isKeptPlaying = false

/** The last value of each on this connection, since repeating them costs a moment of sound. */
const sent = new Map<string, string>()

function ensureSpeaker() {
  if (roomSound.isOn && !phoneMode.isActive()) onAndroid('forceMediaMode')
}

AppState.addEventListener('change', (state) => {
  if (state === 'active') ensureSpeaker()
})

DeviceEventEmitter.addListener('YuvoCallInterruption', (event) => {
  if (event?.active === true && isAndroid && !phoneMode.isChosen()) roomSound.take('a phone call')
  else roomSound.giveBack('a phone call')
})

/** Each start of it, as after a mute or with other headphones, makes an iPhone deaf for whatever else records. */
async function allowEngine(mayRun = !roomSound.isTaken()) {
  if (isAndroid) return
  await AudioDeviceModule.setEngineAvailability(AudioEngineAvailability[mayRun ? 'default' : 'none']).catch(warn)
}

roomSound.onTaken(() => allowEngine())

export const audioDevice: AudioDevice = {
  async prepare() {
    // Each connection tells the module all anew.
    sent.clear()
    await phoneMode.prime()
    if (!phoneMode.isActive()) await onAndroid('forceMediaMode')
    roomSound.isOn = true
  },
  enterRoom: () => phoneMode.follow(),
  async setSpeaking(isSpeaking) {
    if (speaksAsCall) await phoneMode.speak(isSpeaking)
  },
  keepPlaying(isOn) {
    isKeptPlaying = isOn
    if (!isOn) return silence.stop()
    // In a phone call it is refused, and a recording may have ended with one.
    allowEngine()
    silence.start()
  },
  onRenewal: (renew) =>
    phoneMode.onTurned(async () => {
      silence.stop()
      await renew()
      // They may have left the room meanwhile.
      if (isKeptPlaying) silence.start()
    }),
  ensureSpeaker,
  release(isFinal) {
    if (roomSound.isOn) onAndroid('restoreNormalMode')
    roomSound.isOn = false
    if (isFinal) phoneMode.stop()
    else phoneMode.speak(false)
  },

  explainQuestions: voicePermissions.explain,
  asksInBrowser: false,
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
  cleansByItself,

  onHandover(listener) {
    let last: string | undefined
    return network.subscribe(({ connected, type }) => {
      if (!connected || type === 'none' || type === 'unknown') return
      if (last && type !== last) listener()
      last = type
    })
  },
  setPhoneMode: (isOn) => phoneMode.choose(isOn),
  onTaken: roomSound.onTaken,
  isTaken: roomSound.isTaken,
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
    await allowEngine(false)
    await allowEngine()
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
