/** What Expo's players and its recorder do to the phone's sound is written down here as their own sources do it. */
const { useEffect, useState } = require('react')
const { AppState, Platform } = require('react-native')

const { phone } = global
const isAndroid = Platform.OS === 'android'

/** An iPhone refuses the loudspeaker's option to what doesn't record. */
function setCategory(category, options, mode = phone.sound.mode) {
  if (category !== 'playAndRecord' && options.includes('defaultToSpeaker')) return
  Object.assign(phone.sound, { category, options, mode })
}

let recordingOptions = []
let mayRecord = false

async function setAudioModeAsync({ allowsRecording, shouldRouteThroughEarpiece: isAtEar }) {
  if (isAndroid) {
    Object.assign(phone.sound, { mode: isAtEar ? 'inCommunication' : 'normal', isOnSpeaker: !isAtEar })
    return
  }
  mayRecord = allowsRecording
  recordingOptions = allowsRecording ? ['mixWithOthers', 'defaultToSpeaker', 'allowBluetooth'] : ['mixWithOthers']
  setCategory(allowsRecording ? 'playAndRecord' : 'playback', recordingOptions)
}

const SHORT_MS = 100

/** Each sound is over in a moment. In the pocket it rests, and goes on by itself afterwards. */
function createAudioPlayer(_source, { keepAudioSessionActive = false } = {}) {
  const listeners = new Set()
  let timer
  return {
    addListener: (_event, listener) => listeners.add(listener),
    play() {
      timer = setInterval(() => {
        if (AppState.currentState === 'background') return
        clearInterval(timer)
        // With it, an iPhone ends whatever sounds in the app.
        if (!isAndroid && !keepAudioSessionActive) phone.sound.starts = 0
        for (const listener of listeners) listener({ didJustFinish: true })
      }, SHORT_MS)
    },
    remove: () => clearInterval(timer),
    release() {},
  }
}

class AudioRecorder {
  isRecording = false
  start = 0
  async prepareToRecordAsync() {
    if (!isAndroid) setCategory('playAndRecord', recordingOptions, 'default')
  }
  record() {
    if (!isAndroid && !mayRecord) throw new Error('Recording not allowed on iOS')
    this.isRecording = true
    this.start = Date.now()
    phone.recordings.add(this)
  }
  getAvailableInputs = () => phone.inputs
  getStatus = () => ({
    isRecording: this.isRecording,
    durationMillis: Date.now() - this.start,
    url: 'file:///recording.m4a',
  })
  async stop() {
    this.isRecording = false
  }
  release() {
    phone.recordings.delete(this)
  }
}

jest.mock('expo-audio', () => ({
  AudioQuality: {},
  IOSOutputFormat: {},
  AudioModule: { AudioRecorder },
  createAudioPlayer,
  setAudioModeAsync,
  requestRecordingPermissionsAsync: async () => ({
    granted: (phone.permissions.microphone ?? 'granted') === 'granted',
  }),
}))

const films = new Set()

/** Android's do it from the moment they are made. */
phone.isLit = () => [...films].some((film) => film.keepScreenOnWhilePlaying && (isAndroid || film.isPlaying))

/** After each change of any film. Android's mode isn't touched. */
function followFilms() {
  if (isAndroid) return
  const playing = [...films].filter(({ isPlaying }) => isPlaying)
  const isHeard = playing.some(({ isMuted }) => !isMuted)
  const mixes = !isHeard || playing.every(({ mixing }) => mixing === 'mixWithOthers')
  const others = phone.sound.options.filter((option) => option !== 'mixWithOthers')
  setCategory('playback', mixes ? [...others, 'mixWithOthers'] : others, 'moviePlayback')
}

class VideoPlayer {
  isPlaying = false
  isMuted = false
  mixing = 'auto'
  keepScreenOnWhilePlaying = true
  duration = 0
  currentTime = 0
  change(now) {
    const isNew = Object.entries(now).some(([name, value]) => this[name] !== value)
    Object.assign(this, now)
    if (isNew) followFilms()
  }
  set muted(isMuted) {
    this.change({ isMuted })
  }
  set audioMixingMode(mixing) {
    this.change({ mixing })
  }
  play = () => this.change({ isPlaying: true })
  replay = this.play
  pause = () => this.change({ isPlaying: false })
  addListener = () => ({ remove() {} })
}

jest.mock('expo-video', () => ({
  VideoView: 'VideoView',
  setVideoCacheSizeAsync: async () => {},
  useVideoPlayer(_source, setUp) {
    const [player] = useState(() => {
      const made = new VideoPlayer()
      films.add(made)
      setUp?.(made)
      return made
    })
    useEffect(() => () => void films.delete(player), [player])
    return player
  },
}))
