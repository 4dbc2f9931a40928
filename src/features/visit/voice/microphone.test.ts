import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { audioDevice } from '@/platform/voice/audioDevice'
import type { MicrophoneTrack, PublishSettings, VoiceListener, VoiceState } from '@/platform/voice/voiceEngine.types'
import { fakeRoomSocket } from '../line/fakeRoomSocket'
import { buildParticipant } from '../people/roomPeople'
import { useRoom } from '../useRoom'
import { visit } from '../visit'
import { hearRecord } from './gap'
import type { MicEvent } from './micFacts'
import { setMusicActive } from './microphone'
import { pressMicrophone, tellMic } from './ownMute'
import { connectVoice, disconnectVoice, setVoice } from './voiceLink'
import { microphoneLook, voiceLine } from './voiceState'
import '../line/selfHeal.room'

const engine = vi.hoisted(() => ({ create: (_listener: VoiceListener): object => ({}) }))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('../door/joinRoom', () => ({ handleJoinRoom() {}, whenJoinIsFree: (run: () => void) => run() }))
vi.mock('@/platform/voice/voiceEngine', () => ({
  createVoiceConnection: (_address: object, _capture: object, listener: VoiceListener) => engine.create(listener),
}))

const me = { id: 'ayse', isInvisible: false }
const muted = buildParticipant({ _id: 'ayse', username: 'ayse' }, { isMuted: true }, null, me)
const config = { serverUrl: 'wss://voice', token: 'token', roomName: 'room' }
const server = fakeRoomSocket()
let microphone: MicrophoneTrack | null = null
/** Nothing sounds through it, whatever it says. */
let isSilent = false
const isHeard = () => microphone?.isMuted === false && !isSilent
/** Each may ask for the microphone once more. */
let published = 0
let listener: VoiceListener
let state: VoiceState
/** The browser asks, and somebody answers. */
let allow = () => {}

/** A service where the microphone has to be allowed first. */
function connection(given: VoiceListener) {
  listener = given
  const allowed = new Promise<void>((resolve) => {
    allow = resolve
  })
  return {
    get state() {
      return state
    },
    mayPublish: true,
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
    silence() {
      isSilent = true
    },
    setVolume() {},
    close: async () => {},
  }
}

function track(): MicrophoneTrack {
  let isMuted = false
  isSilent = false
  const turn = (to: boolean) => async () => {
    isMuted = to
    if (!to) isSilent = false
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
  state = 'connected'
  engine.create = connection
  server.beginVisit()
  useRoom.setState({ me, seats: [null] })
  connectVoice(config)
  await vi.advanceTimersByTimeAsync(100)
})
afterEach(async () => {
  disconnectVoice()
  server.endVisit()
  await vi.advanceTimersByTimeAsync(1000)
  vi.useRealTimers()
})

const sit = () => {
  tellMic('sit')
  useRoom.setState({ mySeat: 1 })
}
const getUp = () => useRoom.setState({ mySeat: null })
const look = () => microphoneLook(useRoom.getState())

const steps = {
  sit,
  'get up': getUp,
  'be muted': () => tellMic('word muted'),
  'be unmuted': () => tellMic('word open'),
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
  expect(look()).toBe(isHeard ? 'open' : 'muted')
})

test('the button tells what became of the microphone', async () => {
  steps.sit()
  allow()
  await vi.advanceTimersByTimeAsync(1000)
  const seen = [look()]
  // The service takes it, though not the right to speak.
  microphone = null
  listener.onMicrophoneEnded()
  seen.push(look())
  pressMicrophone(look())
  await vi.advanceTimersByTimeAsync(1000)
  seen.push(look())
  listener.onState('reconnecting')
  seen.push(look())
  listener.onState('connected')
  setVoice({ isMicBanned: true })
  listener.onMicrophoneLost()
  seen.push(look())
  setVoice({ isMicBanned: false })
  seen.push(look())
  pressMicrophone(look())
  await vi.advanceTimersByTimeAsync(1000)
  seen.push(look())
  listener.onEnd(true)
  expect([...seen, look()]).toEqual(['open', 'muted', 'open', 'reconnecting', 'muted', 'gone', 'open', 'gone'])
})

test('whoever presses "Reconnect" again just as the microphone opens is heard', async () => {
  sit()
  allow()
  await vi.advanceTimersByTimeAsync(1000)
  listener.onMicrophoneLost()
  const shown = look()
  pressMicrophone(shown)
  await vi.advanceTimersByTimeAsync(1000)
  pressMicrophone(shown)
  await vi.advanceTimersByTimeAsync(1000)
  expect([shown, look(), isHeard()]).toEqual(['gone', 'open', true])
})

test.each(['open', 'muted'] as const)('a quick second press on "Reconnect" changes nothing: %s', async (was) => {
  sit()
  allow()
  await vi.advanceTimersByTimeAsync(1000)
  if (was === 'muted') pressMicrophone(look())
  await vi.advanceTimersByTimeAsync(1000)
  setVoice({ state: 'off', outage: 'gone' })
  pressMicrophone(look())
  setVoice({ state: 'connected', outage: null })
  await vi.advanceTimersByTimeAsync(300)
  pressMicrophone(look())
  await vi.advanceTimersByTimeAsync(1000)
  expect([look(), isHeard()]).toEqual([was, was === 'open'])
})

test.each([0, 300])('who wants to be silent stays so, though voice went, or came back, %i ms ago', async (ago) => {
  sit()
  allow()
  await vi.advanceTimersByTimeAsync(1000)
  const seen = [look()]
  for (const change of [
    { state: 'off', outage: 'elsewhere' },
    { state: 'connected', outage: null },
  ] as const) {
    const shown = look()
    setVoice(change)
    await vi.advanceTimersByTimeAsync(ago)
    pressMicrophone(ago === 0 ? shown : look())
    await vi.advanceTimersByTimeAsync(1000)
    seen.push(look())
  }
  expect([...seen, isHeard()]).toEqual(['open', 'gone', 'muted', false])
})

test('"Reconnect", pressed just after voice has come back by itself, opens nothing', async () => {
  sit()
  allow()
  await vi.advanceTimersByTimeAsync(1000)
  pressMicrophone(look())
  setVoice({ state: 'off', outage: 'gone' })
  await vi.advanceTimersByTimeAsync(1000)
  setVoice({ state: 'connected', outage: null })
  await vi.advanceTimersByTimeAsync(300)
  pressMicrophone(look())
  await vi.advanceTimersByTimeAsync(1000)
  expect([look(), isHeard()]).toEqual(['muted', false])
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
    getUp()
    sit()
    await vi.advanceTimersByTimeAsync(1000)
    seen.push(look())
  }
  expect([...seen, voiceLine(useRoom.getState().voice)]).toEqual(['gone', 'gone', 'gone', 'gone', 'open', 'connected'])
  expect(published).toBe(1)
})

test.each<[string, events: MicEvent[], live: boolean[]]>([
  ['whoever speaks', ['sit'], [true, true]],
  ['whoever is muted', ['sit', 'mute'], [true, false]],
  ['whoever came back muted, without a microphone', ['join muted'], [true, false]],
  ['but nobody whom a moderator has muted', ['sit', 'word muted'], [false, false]],
])('a song sounds through the microphone of %s', async (_name, events, live) => {
  // The voice can be parted from the song.
  vi.spyOn(audioDevice, 'setVoiceMuted').mockResolvedValue(true)
  allow()
  useRoom.setState({ mySeat: 1 })
  for (const event of events) {
    tellMic(event)
    await vi.advanceTimersByTimeAsync(1000)
  }
  const before = look()
  const seen: boolean[] = []
  for (const isPlaying of [true, false]) {
    setMusicActive(isPlaying)
    await vi.advanceTimersByTimeAsync(1000)
    seen.push(microphone?.isMuted === false)
  }
  expect(seen).toEqual(live)
  expect(look()).toBe(before)
})

test('whoever was muted while both connections were away is not heard for a moment, though the old track comes back', async () => {
  sit()
  allow()
  await vi.advanceTimersByTimeAsync(1000)
  const old = microphone
  expect(isHeard()).toBe(true)

  listener.onState('reconnecting')
  microphone = null
  useRoom.setState({ seats: [muted] })
  hearRecord()
  microphone = old
  listener.onPublished()
  expect(isHeard()).toBe(false)
  listener.onState('connected')
  await vi.advanceTimersByTimeAsync(1000)
  expect([isHeard(), look()]).toEqual([false, 'muted'])
})

test('whoever leaves while the phone asks for the microphone is in no call afterwards', async () => {
  let answer = (_isAllowed: boolean) => {}
  vi.spyOn(audioDevice, 'requestMicrophone').mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve
    }),
  )
  const speak = vi.spyOn(audioDevice, 'setSpeaking')
  sit()
  await vi.advanceTimersByTimeAsync(100)
  disconnectVoice()
  getUp()
  answer(true)
  await vi.advanceTimersByTimeAsync(1000)
  expect(speak).not.toHaveBeenCalledWith(true)
})

test('without a live connection whoever comes is heard, and nobody whose voice breaks, until the room has told its news', async () => {
  await disconnectVoice()
  server.socket.connected = false
  hearRecord()
  connectVoice(config)
  await vi.advanceTimersByTimeAsync(100)
  sit()
  allow()
  await vi.advanceTimersByTimeAsync(1000)
  const seen = [isHeard()]
  listener.onState('reconnecting')
  hearRecord()
  listener.onState('connected')
  await vi.advanceTimersByTimeAsync(1000)
  seen.push(isHeard())
  server.socket.connected = true
  hearRecord()
  await vi.advanceTimersByTimeAsync(1000)
  expect([...seen, isHeard()]).toEqual([true, false, true])
})

test('whose live connection is back before their voice speaks again once both are: earlier, the service would miss it', async () => {
  sit()
  allow()
  await vi.advanceTimersByTimeAsync(1000)
  server.socket.connected = false
  state = 'reconnecting'
  listener.onState(state)
  await vi.advanceTimersByTimeAsync(1000)
  server.socket.connected = true
  hearRecord()
  await vi.advanceTimersByTimeAsync(1000)
  const seen = [isHeard()]
  state = 'connected'
  listener.onState(state)
  await vi.advanceTimersByTimeAsync(1000)
  expect([...seen, isHeard()]).toEqual([false, true])
})
