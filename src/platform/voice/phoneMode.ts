import { type AndroidAudioTypeOptions, AndroidAudioTypePresets, AudioSession } from '@livekit/react-native'
import { Platform } from 'react-native'
import { kv } from '../kv'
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
let isActive = false

const isWanted = async () => (await kv.get(PHONE_MODE_KEY)) === 'true'

const configure = (audioTypeOptions: AndroidAudioTypeOptions) =>
  AudioSession.configureAudio({ android: { preferredOutputList: [...outputs], audioTypeOptions } })

function setActive(isOn: boolean) {
  isActive = isOn
  nativeCall('AudioEnhancer', 'setOwnCallMode', isOn)
}

/** Android can run a room as a phone call. Nothing here fails. */
export const phoneMode = {
  isActive: () => isActive,

  /** Before a connection, so that nothing else decides where the sound goes. */
  async prime() {
    setActive(isAndroid && (await isWanted()))
  },
  async applyStored() {
    if (isAndroid && (await isWanted())) await phoneMode.enable()
  },
  async enable() {
    if (!isAndroid) return
    // Refused or not: only bluetooth hangs on it.
    await voicePermissions.bluetooth()
    try {
      await configure(asCall)
      await nativeCall('AudioEnhancer', 'setOwnCallMode', true)
      await AudioSession.startAudioSession()
      setActive(true)
    } catch {
      setActive(isActive)
    }
  },
  async disable() {
    if (!isAndroid) return
    await AudioSession.stopAudioSession().catch(() => {})
    await configure(asMedia).catch(() => {})
    setActive(false)
    await nativeCall('AudioEnhancer', 'forceMediaMode')
  },
  async stop() {
    if (!isActive) return
    await AudioSession.stopAudioSession().catch(() => {})
    setActive(false)
  },
}
