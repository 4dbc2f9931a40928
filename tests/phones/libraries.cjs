/**
 * What a phone has and Node lacks. Each library is replaced at its own border, by its own fake where it brings one;
 * everything of the app is the real thing. `phone` is what tests look at and turn.
 */
const { fetch, Headers, Request, Response, FormData, Blob, AbortController, AbortSignal, WebSocket } = global.ofNode
const fetchOrRead = async (address, options) => {
  // Phones name no type for what they don't send, and servers refuse the one that axios would name here.
  if (address instanceof Request && !address.body) address.headers.delete('content-type')
  if (!/^file:/.test(address)) return fetch(address, options)
  const { File } = require('expo-file-system')
  return new Response(await new File(address).bytes())
}
const ofNode = {
  fetch: fetchOrRead,
  Headers,
  Request,
  Response,
  FormData,
  Blob,
  AbortController,
  AbortSignal,
  WebSocket,
}
for (const [name, value] of Object.entries({ ...ofNode, XMLHttpRequest: undefined })) {
  Object.defineProperty(global, name, { value, writable: true, configurable: true })
}

const phone = {
  /** What people answer, under Android's own names, or "microphone" on iPhones: "granted", "denied" … */
  permissions: {},
  /** Permissions somebody was asked for. */
  asked: [],
  /** The system's own question on the screen. */
  question: null,
  hasEnded: false,
  isAwake: false,
  /** What was read aloud to those who listen to the screen. */
  said: [],
  /** What its libraries have made of the phone's one sound. Whichever spoke last has its way. */
  sound: {
    /** iPhones alone have a category and options. */
    category: 'soloAmbient',
    options: [],
    /** Android: "normal", or "inCommunication" as in a call. iPhones: "default", "videoChat" … */
    mode: 'default',
    /** In a call, Android sounds from the loudspeaker in place of the earpiece. */
    isOnSpeaker: false,
    /** How often it was started, less how often it was ended. */
    starts: 0,
  },
  /** Everything that listens now. */
  microphones: new Set(),
  /** What could listen, as Android names it. */
  inputs: [{ type: 'MicrophoneBuiltIn' }],
  /** Recorders of voice messages. */
  recordings: new Set(),
  /** Voice connections that stand. */
  voices: 0,
  /** As what voices sound, be they silent: "media", or "voiceCommunication". Null: the phone may put the app to sleep. */
  playing: null,
  /** When each of the others' voices last came in. */
  heard: new Map(),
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
jest.mock('react-native-keyboard-controller', () => ({
  ...require('react-native-keyboard-controller/jest'),
  KeyboardAvoidingView: 'KeyboardAvoidingView',
}))
jest.mock('react-native-safe-area-context', () => {
  const mock = require('react-native-safe-area-context/jest/mock').default
  const initialMetrics = {
    frame: { x: 0, y: 0, width: 360, height: 800 },
    insets: { top: 24, right: 0, bottom: 24, left: 0 },
  }
  const SafeAreaProvider = (props) =>
    require('react').createElement(mock.SafeAreaProvider, { initialMetrics, ...props })
  return { ...mock, SafeAreaProvider }
})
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

const { AccessibilityInfo, NativeModules, Platform } = require('react-native')
AccessibilityInfo.announceForAccessibilityWithOptions = (words) => void phone.said.push(words)
const isAndroid = Platform.OS === 'android'
if (isAndroid) {
  phone.sound.mode = 'normal'
  Object.defineProperty(Platform, 'Version', { value: 36 })
}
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
  WebRTCModule: { requestPermission: async (name) => (await ask(name)) === 'granted' },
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
jest.mock('expo-keep-awake', () => {
  const wishes = new Set()
  const settle = () => {
    global.phone.isAwake = wishes.size > 0
  }
  return {
    activateKeepAwakeAsync: async (tag) => {
      wishes.add(tag)
      settle()
    },
    deactivateKeepAwake: async (tag) => {
      wishes.delete(tag)
      settle()
    },
  }
})
// Its own fake keeps files, but downloads none.
jest.mock('expo-file-system', () => {
  const files = jest.requireActual('expo-file-system')
  files.File.downloadFileAsync = async (address, file) => {
    const answer = await global.fetch(address)
    if (!answer.ok) throw new Error(`${answer.status} for a download`)
    file.write(new Uint8Array(await answer.arrayBuffer()))
    return file
  }
  return files
})
jest.mock('lottie-react-native', () => ({ __esModule: true, default: 'LottieView' }))
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }))
jest.mock('expo-media-library', () => ({}))
jest.mock('expo-intent-launcher', () => ({}))

// As in a build without the operator's Firebase files.
jest.mock('@react-native-firebase/app', () => ({ getApps: () => [] }))
jest.mock('@react-native-firebase/messaging', () => ({ AuthorizationStatus: {} }))
jest.mock('@react-native-firebase/auth', () => ({}))
jest.mock('@react-native-google-signin/google-signin', () => ({ GoogleSignin: {}, statusCodes: {} }))

require('./voices.cjs')
require('./players.cjs')
