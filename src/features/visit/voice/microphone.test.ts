import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { audioDevice } from '@/platform/voice/audioDevice'
import type { MicrophoneTrack, PublishSettings, VoiceListener } from '@/platform/voice/voiceEngine.types'
import { useRoom } from '../useRoom'
import { visit } from '../visit'
import { closeMicForSeat, muteMicrophone, openMicForSeat, setMusicActive, unmuteMicrophone } from './microphone'
import { connectVoice, disconnectVoice, setVoice } from './voiceLink'
import { microphoneLook, voiceLine } from './voiceState'
import '../line/selfHeal.room'

const engine = vi.hoisted(() => ({ create: (_listener: VoiceListener): object => ({}) }))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('../door/joinRoom', () => ({ handleJoinRoom() {}, whenJoinIsFree: (run: () => void) => run() }))
vi.mock('@/platform/voice/voiceEngine', () => ({
  createVoiceConnection: (_address: object, _capture: object, listener: VoiceListener) => engine.create(listener),
}))

const config = { serverUrl: 'wss://voice', token: 'token', roomName: 'room' }
let microphone: MicrophoneTrack | null = null
/** Each may ask for the microphone once more. */
let published = 0
let listener: VoiceListener
/** The browser asks, and somebody answers. */
let allow = () => {}

/** A service where the microphone has to be allowed first. */
function connection(given: VoiceListener) {
  listener = given
  const allowed = new Promise<void>((resolve) => {
    allow = resolve
  })
  return {
    state: 'connected',
    get microphone() {
      return microphone
    },
    open: async () => listener.onState('connected'),
    async publishMicrophone(_capture: object, { isWanted }: PublishSettings) {
      published++
      await allowed
      if (isWanted()) microphone = track()
    },
    withdrawMicrophone: async () => {
      microphone = null
    },
    mixSongs: async () => {},
    localSound: () => undefined,
    silence() {},
    setVolume() {},
    close: async () => {},
  }
}

function track(): MicrophoneTrack {
  let isMuted = false
  const turn = (to: boolean) => async () => {
    isMuted = to
  }
  return {
    get isMuted() {
      return isMuted
    },
    mute: turn(true),
    unmute: turn(false),
  }
}

beforeEach(async () => {
  vi.useFakeTimers()
  microphone = null
  published = 0
  engine.create = connection
  visit.begin()
  connectVoice(config)
  await vi.advanceTimersByTimeAsync(100)
})
afterEach(async () => {
  disconnectVoice()
  visit.end()
  await vi.advanceTimersByTimeAsync(1000)
  vi.useRealTimers()
})

const steps = {
  sit: openMicForSeat,
  'get up': closeMicForSeat,
  'be muted': muteMicrophone,
  'be unmuted': unmuteMicrophone,
  allow: () => allow(),
}

test.each<[string, (keyof typeof steps)[], isHeard: boolean]>([
  ['nothing', ['sit', 'allow'], true],
  ['a mute', ['sit', 'be muted', 'allow'], false],
  ['a mute that is lifted', ['sit', 'be muted', 'be unmuted', 'allow'], true],
  ['the end of the seat', ['sit', 'get up', 'allow'], false],
  ['another seat', ['sit', 'get up', 'sit', 'allow'], true],
  ['a mute right after it', ['sit', 'allow', 'be muted'], false],
])('what comes while the browser asks for the microphone counts: %s', async (_name, script, isHeard) => {
  for (const step of script) {
    steps[step]()
    await vi.advanceTimersByTimeAsync(50)
  }
  await vi.advanceTimersByTimeAsync(1000)
  expect(microphone?.isMuted === false).toBe(isHeard)
  expect(microphoneLook(useRoom.getState())).toBe(isHeard ? 'open' : 'muted')
})

test('the button tells what became of the microphone', async () => {
  steps.sit()
  allow()
  await vi.advanceTimersByTimeAsync(1000)
  const look = () => microphoneLook(useRoom.getState())
  const seen = [look()]
  listener.onState('reconnecting')
  seen.push(look())
  listener.onState('connected')
  setVoice({ isMicBanned: true })
  listener.onMicrophoneLost()
  seen.push(look())
  setVoice({ isMicBanned: false })
  seen.push(look())
  steps['be unmuted']()
  await vi.advanceTimersByTimeAsync(1000)
  seen.push(look())
  listener.onEnd(true)
  expect([...seen, look()]).toEqual(['open', 'reconnecting', 'muted', 'gone', 'open', 'gone'])
})

test('voice that comes back to somebody who was sent out keeps no phone awake', async () => {
  const keepPlaying = vi.spyOn(audioDevice, 'keepPlaying')
  listener.onState('reconnecting')
  visit.end()
  listener.onState('connected')
  await disconnectVoice()
  expect(keepPlaying.mock.calls).toEqual([[false]])
})

test('whoever refuses the microphone again and again still hears the others, and may allow it later', async () => {
  const ask = vi.spyOn(audioDevice, 'requestMicrophone')
  allow()
  const seen: string[] = []
  for (const isAllowed of [false, false, false, false, true]) {
    ask.mockResolvedValue(isAllowed)
    // Another seat is told twice.
    openMicForSeat().catch(() => {})
    openMicForSeat().catch(() => {})
    await vi.advanceTimersByTimeAsync(1000)
    seen.push(microphoneLook(useRoom.getState()))
  }
  expect([...seen, voiceLine(useRoom.getState().voice)]).toEqual(['gone', 'gone', 'gone', 'gone', 'open', 'connected'])
  expect(published).toBe(1)
})

test.each<[string, before: () => Promise<unknown>, isForced: boolean, live: boolean[]]>([
  ['whoever speaks', openMicForSeat, false, [true, true]],
  ['whoever is muted', () => openMicForSeat().then(muteMicrophone), false, [true, false]],
  ['whoever came back muted, without a microphone', closeMicForSeat, false, [true, false]],
  ['but nobody whom a moderator has muted', () => openMicForSeat().then(muteMicrophone), true, [false, false]],
])('a song sounds through the microphone of %s', async (_name, before, isForced, live) => {
  // The voice can be parted from the song.
  vi.spyOn(audioDevice, 'setVoiceMuted').mockResolvedValue(true)
  allow()
  before()
  await vi.advanceTimersByTimeAsync(1000)
  useRoom.setState(({ mic }) => ({ mic: { ...mic, isForced } }))
  const { isMuted } = useRoom.getState().mic
  const seen: boolean[] = []
  for (const isPlaying of [true, false]) {
    setMusicActive(isPlaying)
    await vi.advanceTimersByTimeAsync(1000)
    seen.push(microphone?.isMuted === false)
  }
  expect(seen).toEqual(live)
  expect(useRoom.getState().mic.isMuted).toBe(isMuted)
})
