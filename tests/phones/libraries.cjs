/**
 * What a phone has and Node lacks. Each library is replaced at its own border, by its own fake where it brings one;
 * everything of the app is the real thing. `phone` is what tests look at and turn.
 */
const { fetch, Headers, Request, Response, FormData, Blob, AbortController, AbortSignal, WebSocket, werift } =
  global.ofNode
const ofNode = { fetch, Headers, Request, Response, FormData, Blob, AbortController, AbortSignal, WebSocket }
for (const [name, value] of Object.entries({ ...ofNode, XMLHttpRequest: undefined })) {
  Object.defineProperty(global, name, { value, writable: true, configurable: true })
}

const phone = {
  /** What Android answers: "granted", "denied" or "never_ask_again". */
  permissions: {},
  /** Permissions somebody was asked for. */
  asked: [],
  /** The system's own question on the screen. */
  question: null,
  hasEnded: false,
  isAwake: false,
  isSounding: false,
  /** Everything that listens now. */
  microphones: new Set(),
  /** Voice connections that stand. */
  voices: 0,
  /** How loud each of the others is played, from 0 to 1. */
  loudness: new Map(),
  /** Outlives the app on an iPhone. */
  secrets: new Map(),
  network: { type: 'wifi', isConnected: true, isInternetReachable: true },
  networkListeners: new Set(),
  stateListeners: new Set(),
}
global.phone = phone

const listening = (listeners) => (listener) => {
  listeners.add(listener)
  return { remove: () => listeners.delete(listener) }
}

require('react-native-gesture-handler/jestSetup')
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
)
jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'))
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default)
jest.mock('react-native-notify-kit', () => require('react-native-notify-kit/jest-mock'))
jest.mock('@react-native-community/netinfo', () => ({
  ...require('@react-native-community/netinfo/jest/netinfo-mock.js'),
  addEventListener: (listener) => {
    global.phone.networkListeners.add(listener)
    listener(global.phone.network)
    return () => global.phone.networkListeners.delete(listener)
  },
}))

jest.mock('react-native/Libraries/AppState/AppState', () => ({
  __esModule: true,
  default: { currentState: 'active', addEventListener: (_event, listener) => mockListening(listener) },
}))
global.mockListening = listening(phone.stateListeners)

const { NativeModules } = require('react-native')
const { ImageLoader } = NativeModules
Object.defineProperty(NativeModules, 'ImageLoader', { value: { ...ImageLoader, prefetchImage: async () => true } })
const ask = async (permission) => {
  phone.asked.push(permission)
  return phone.permissions[permission] ?? 'granted'
}
Object.assign(NativeModules, {
  PermissionsAndroid: {
    checkPermission: async (permission) =>
      phone.asked.includes(permission) && phone.permissions[permission] !== 'denied',
    shouldShowRequestPermissionRationale: async () => false,
    requestPermission: ask,
  },
  DeviceEventManager: {
    invokeDefaultBackPressHandler() {
      phone.hasEnded = true
    },
  },
  DialogManagerAndroid: {
    getConstants: () => ({
      buttonClicked: 'clicked',
      dismissed: 'dismissed',
      buttonPositive: 1,
      buttonNegative: 2,
      buttonNeutral: 3,
    }),
    showAlert({ title, buttonPositive, buttonNegative, buttonNeutral }, _onError, onAction) {
      const buttons = [buttonPositive, buttonNegative, buttonNeutral]
      phone.question = { title, press: (button) => onAction('clicked', buttons.indexOf(button) + 1) }
    },
  },
})

jest.mock('expo-secure-store', () => {
  const { secrets } = global.phone
  return {
    AFTER_FIRST_UNLOCK: 1,
    getItemAsync: async (key) => secrets.get(key) ?? null,
    setItemAsync: async (key, value) => void secrets.set(key, value),
    deleteItemAsync: async (key) => void secrets.delete(key),
  }
})
jest.mock('expo-keep-awake', () => ({
  activateKeepAwakeAsync: async () => {
    global.phone.isAwake = true
  },
  deactivateKeepAwake: async () => {
    global.phone.isAwake = false
  },
}))
jest.mock('expo-video', () => {
  const get = (_player, name) => (name === 'addListener' ? () => ({ remove() {} }) : () => {})
  const useVideoPlayer = () => new Proxy({}, { get, set: () => true })
  return { useVideoPlayer, VideoView: 'VideoView', setVideoCacheSizeAsync: async () => {} }
})
jest.mock('expo-audio', () => ({ AudioQuality: {}, IOSOutputFormat: {} }))
jest.mock('lottie-react-native', () => ({ __esModule: true, default: 'LottieView' }))
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }))
jest.mock('expo-media-library', () => ({}))

// As in a build without the operator's Firebase files.
jest.mock('@react-native-firebase/app', () => ({ getApps: () => [] }))
jest.mock('@react-native-firebase/messaging', () => ({ AuthorizationStatus: {} }))
jest.mock('@react-native-firebase/auth', () => ({}))
jest.mock('@react-native-google-signin/google-signin', () => ({ GoogleSignin: {}, statusCodes: {} }))

jest.mock('@livekit/react-native', () => ({
  registerGlobals: () => Object.assign(global, global.phone.webrtc),
  setupIOSAudioManagement: () => () => {},
  AndroidAudioTypePresets: { communication: {}, media: {} },
  AudioEngineAvailability: {},
  AudioDeviceModule: { isEngineRunning: () => true, setEngineAvailability: async () => {} },
  AudioSession: {
    configureAudio: async () => {},
    startAudioSession: async () => {
      global.phone.isSounding = true
    },
    stopAudioSession: async () => {
      global.phone.isSounding = false
    },
  },
}))

const { RTCSessionDescription, RTCIceCandidate, MediaStream, MediaStreamTrack } = werift

// Voices are real: the development server's own WebRTC speaks for the phone, too.
class Microphone extends MediaStreamTrack {
  constructor() {
    super({ kind: 'audio' })
    phone.microphones.add(this)
    const { stop } = this
    this.stop = () => {
      phone.microphones.delete(this)
      stop()
    }
  }
  getSettings = () => ({ deviceId: 'default' })
  getConstraints = () => ({})
  // On a phone "ended" means unplugged. Here it would come after every `stop`.
  addEventListener = () => {}
  removeEventListener = () => {}
}

// What livekit-client needs of the others' voices, and werift lacks.
Object.assign(MediaStream.prototype, { addEventListener() {}, removeEventListener() {} })
MediaStreamTrack.prototype._setVolume = function (volume) {
  phone.loudness.set(this, volume)
}

class Connection extends werift.RTCPeerConnection {
  constructor(options) {
    super({ ...options, iceServers: [], iceUseIpv6: false })
    // The development server carries voices, no other data.
    this.sctpManager.connectSctp = async () => {}
    let isUp = false
    this.connectionStateChange.subscribe((state) => {
      phone.voices += Number(state === 'connected') - Number(isUp)
      isUp = state === 'connected'
    })
  }
  // livekit-client writes into what it gets here, and werift takes back only what it has made.
  keep(description) {
    this.made = description
    return { ...description }
  }
  createOffer = async () => this.keep(await super.createOffer())
  createAnswer = async () => this.keep(await super.createAnswer())
  setLocalDescription = () => super.setLocalDescription(this.made)
  async setRemoteDescription(description) {
    // A second one during the first connecting would start it anew, and it never ends.
    if (this.connectionState === 'connecting') await this.connectionStateChange.watch((state) => state !== 'connecting')
    // What was withdrawn is refused without a word about its sound. werift wants one.
    const sdp = description.sdp.replace(/^(m=audio 0 [\s\S]*?a=inactive\r\n)/gm, '$1a=rtpmap:96 OPUS/48000/2\r\n')
    return super.setRemoteDescription({ ...description, sdp })
  }
}

phone.webrtc = { RTCSessionDescription, RTCIceCandidate, MediaStream, MediaStreamTrack, RTCPeerConnection: Connection }
const mediaDevices = {
  getUserMedia: async () => new MediaStream([new Microphone()]),
  enumerateDevices: async () => [],
  addEventListener() {},
  removeEventListener() {},
}
Object.defineProperty(global, 'navigator', {
  value: { product: 'ReactNative', userAgent: 'ReactNative', mediaDevices },
})
