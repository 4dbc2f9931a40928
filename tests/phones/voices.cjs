/**
 * Voices are real: the development server's own WebRTC speaks for the phone, too. What LiveKit's libraries do to the
 * phone's sound is written down here as their own sources do it.
 */
const { default: MediaStreamError } = require('@livekit/react-native-webrtc/lib/commonjs/MediaStreamError')
const { default: permissions } = require('@livekit/react-native-webrtc/lib/commonjs/Permissions')
const { Platform } = require('react-native')

const { phone, ofNode } = global
const { RTCSessionDescription, RTCIceCandidate, RTCPeerConnection, MediaStream, MediaStreamTrack } = ofNode.werift
const isAndroid = Platform.OS === 'android'

/** Android takes out echo and noise only in a call, and iPhones give no microphone to what merely plays. */
const decisive = isAndroid ? 'mode' : 'category'
const allowing = isAndroid ? 'inCommunication' : 'playAndRecord'
function lookAtMicrophones() {
  const { [decisive]: found } = phone.sound
  if (found === allowing) return
  if (phone.microphones.size > 0) console.error(`A microphone is open in ${decisive} "${found}"`)
  const isRecording = !isAndroid && [...phone.recordings].some((recording) => recording.isRecording)
  if (isRecording) console.error(`A recording hears nothing in category "${found}"`)
}
phone.sound = new Proxy(phone.sound, {
  set(sound, name, value) {
    sound[name] = value
    if (name === decisive) lookAtMicrophones()
    return true
  },
})

const audioTypes = {
  communication: { audioMode: 'inCommunication', audioAttributesUsageType: 'voiceCommunication' },
  media: { audioMode: 'normal', audioAttributesUsageType: 'media' },
}

/** Android's part: what was configured holds from the next start on, and starts and ends happen a little later. */
let options = { ...audioTypes.communication, audioAttributesUsageType: 'media' }
let before = null
const AndroidSession = {
  configureAudio: async ({ android }) => {
    options = { ...options, ...android?.audioTypeOptions }
  },
  startAudioSession: async () => {
    if (before) return
    setImmediate(() => {
      const { mode, isOnSpeaker, starts } = phone.sound
      before = { mode, isOnSpeaker }
      const isCall = options.audioMode === 'inCommunication'
      Object.assign(phone.sound, { mode: options.audioMode, isOnSpeaker: isCall, starts: starts + 1 })
    })
  },
  stopAudioSession: async () => {
    setImmediate(() => {
      if (before) Object.assign(phone.sound, before, { starts: phone.sound.starts - 1 })
      before = null
    })
  },
  getAudioOutputs: async () => (before ? ['speaker', 'earpiece'] : []),
}

/** On iPhones the engine of voices sets the sound by what plays and listens, and ends it after the last. */
let policy = null
let isHeld = false
let muteMode = 0
let mayRun = true
const ENGINE_MS = 50
const PhoneSession = {
  configureAudio: async () => {},
  startAudioSession: async () => {
    phone.sound.starts += 1
  },
  stopAudioSession: async () => {
    phone.sound.starts -= 1
  },
}
const connections = new Set()
const isPlaying = () =>
  [...connections].some((connection) =>
    connection.getTransceivers().some(({ currentDirection }) => /recv/.test(currentDirection ?? '')),
  )

function followEngine() {
  if (!isPlaying() || !mayRun) phone.playing = null
  else phone.playing ??= isAndroid ? options.audioAttributesUsageType : 'media'
  if (isAndroid || !policy) return
  // Unless it may start anew, a muted microphone stays with the engine.
  const sends = [...connections].some((connection) => connection.getSenders().some(({ track }) => track))
  const isRecording = mayRun && (phone.microphones.size > 0 || (muteMode !== 1 && sends))
  if (isRecording || phone.playing) {
    const { audioCategory, audioCategoryOptions, audioMode } = isRecording ? policy.recording : policy.playout
    Object.assign(phone.sound, { category: audioCategory, options: audioCategoryOptions, mode: audioMode })
    if (!isHeld) phone.sound.starts += 1
    isHeld = true
  } else if (isHeld) {
    phone.sound.starts -= 1
    isHeld = false
  }
}

const onPhonesOnly = (run) => (value) => {
  if (isAndroid) throw new Error('AudioDeviceModule is only available on iOS/macOS')
  return run(value)
}
jest.mock('@livekit/react-native', () => ({
  registerGlobals: () =>
    Object.assign(global, {
      ...{ RTCSessionDescription, RTCIceCandidate, MediaStream, MediaStreamTrack },
      RTCPeerConnection: Connection,
    }),
  setupIOSAudioManagement(_prefersSpeaker, wanted) {
    if (!isAndroid) policy = wanted
    return () => {}
  },
  AndroidAudioTypePresets: audioTypes,
  AudioEngineAvailability: { default: true, none: false },
  AudioEngineMuteMode: { VoiceProcessing: 0, RestartEngine: 1, InputMixer: 2 },
  AudioDeviceModule: {
    isEngineRunning: onPhonesOnly(() => isHeld),
    setMuteMode: onPhonesOnly(async (mode) => {
      muteMode = mode
    }),
    setEngineAvailability: onPhonesOnly(async (isAvailable) => {
      mayRun = isAvailable
      followEngine()
    }),
  },
  AudioSession: isAndroid ? AndroidSession : PhoneSession,
}))

class Microphone extends MediaStreamTrack {
  constructor(constraints) {
    super({ kind: 'audio' })
    this.getConstraints = () => constraints
    phone.microphones.add(this)
    followEngine()
    lookAtMicrophones()
    const { stop } = this
    this.stop = () => {
      phone.microphones.delete(this)
      stop()
      // Nobody hears when the engine has started without it.
      setTimeout(followEngine, ENGINE_MS)
    }
  }
  getSettings = () => ({ deviceId: 'default' })
  // On a phone "ended" means unplugged. Here it would come after every `stop`.
  addEventListener = () => {}
  removeEventListener = () => {}
}

// What livekit-client needs of the others' voices, and werift lacks.
Object.assign(MediaStream.prototype, {
  addEventListener(_removal, listener) {
    this.onEnd = listener
  },
  removeEventListener() {},
})
MediaStreamTrack.prototype._setVolume = function (volume) {
  phone.loudness.set(this, volume)
}

class Connection extends RTCPeerConnection {
  /** Of the voices that come, by transceiver. */
  streams = new Map()

  constructor(options) {
    super({ ...options, iceServers: [], iceUseIpv6: false })
    connections.add(this)
    // The development server carries voices, no other data.
    this.sctpManager.connectSctp = async () => {}
    let isUp = false
    this.connectionStateChange.subscribe((state) => {
      phone.voices += Number(state === 'connected') - Number(isUp)
      isUp = state === 'connected'
      if (!isUp) return
      for (const { onRtp } of this.dtlsTransports) {
        onRtp.subscribe(({ header }) => phone.heard.set(header.ssrc, Date.now()))
      }
    })
  }
  // Phones tell of a voice once as it begins, and once as it ends. werift does the first with every answer.
  set ontrack(listener) {
    super.ontrack = (event) => {
      if (this.streams.has(event.transceiver)) return
      this.streams.set(event.transceiver, event.streams[0])
      listener(event)
    }
  }
  get ontrack() {
    return super.ontrack
  }
  endVoices() {
    for (const [transceiver, stream] of this.streams) {
      if (/recv/.test(transceiver.currentDirection ?? '')) continue
      this.streams.delete(transceiver)
      const [track] = stream.getTracks()
      stream.onEnd?.({ track })
      phone.loudness.delete(track)
    }
  }
  // livekit-client writes into what it gets here, and werift takes back only what it has made.
  keep(description) {
    this.made = description
    return { ...description }
  }
  createOffer = async () => this.keep(await super.createOffer())
  createAnswer = async () => this.keep(await super.createAnswer())
  async setLocalDescription() {
    await super.setLocalDescription(this.made)
    followEngine()
  }
  async setRemoteDescription(description) {
    // A second one during the first connecting would start it anew, and it never ends.
    if (this.connectionState === 'connecting') await this.connectionStateChange.watch((state) => state !== 'connecting')
    // What was withdrawn is refused without a word about its sound. werift wants one.
    const sdp = description.sdp.replace(/^(m=audio 0 [\s\S]*?a=inactive\r\n)/gm, '$1a=rtpmap:96 OPUS/48000/2\r\n')
    await super.setRemoteDescription({ ...description, sdp })
    this.endVoices()
    followEngine()
  }
  close() {
    connections.delete(this)
    for (const stream of this.streams.values()) for (const track of stream.getTracks()) phone.loudness.delete(track)
    followEngine()
    return super.close()
  }
}

const mediaDevices = {
  async getUserMedia({ audio }) {
    if (await permissions.request({ name: 'microphone' })) return new MediaStream([new Microphone(audio)])
    throw new MediaStreamError({ message: 'Permission denied.', name: 'SecurityError' })
  },
  enumerateDevices: async () => [],
  addEventListener() {},
  removeEventListener() {},
}
Object.defineProperty(global, 'navigator', {
  value: { product: 'ReactNative', userAgent: 'ReactNative', mediaDevices },
})
