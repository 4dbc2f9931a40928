import type { LiveRoomServerEvents, RoomUser } from '@protocol/room'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { prepareVoice, takeUpVoice } from '@/features/visit/door/joinVoice'
import { fakeRoomSocket } from '@/features/visit/line/fakeRoomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { pressMicrophone } from '@/features/visit/voice/ownMute'
import { sitAnew } from '@/features/visit/voice/seatVoice'
import { disconnectVoice } from '@/features/visit/voice/voiceLink'
import type { MicrophoneTrack, PublishSettings, VoiceListener } from '@/platform/voice/voiceEngine.types'
import { handleLeaveSeat } from './ownSeat'
import './moderationEvents.room'
import './seatEvents.room'

const engine = vi.hoisted(() => ({ create: (_listener: VoiceListener): object => ({}) }))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('@/platform/voice/voiceEngine', () => ({
  createVoiceConnection: (_address: object, _capture: object, listener: VoiceListener) => engine.create(listener),
}))

const seats = vi.hoisted(() => ({ areOpen: true }))
vi.mock('@/features/visit/loadRoom', () => ({ loadRoom: async () => {} }))
vi.mock('@/features/visit/roomsApi', () => ({
  leaveSeat: async () => {},
  takeSeat: async () => {
    if (!seats.areOpen) throw new Error()
    return { voice, seat: { seatMuted: false } }
  },
}))

const server = fakeRoomSocket()
const tell = <Name extends keyof LiveRoomServerEvents>(name: Name, data: Partial<LiveRoomServerEvents[Name]>) =>
  server.tell(name, data)

const voice = { serverUrl: 'wss://voice', token: 'token', roomName: 'room' }
const ayse: RoomUser = { _id: 'ayse', username: 'ayse' }
let isHeard = false
const turnMicrophone = (isOpen: boolean) => async () => {
  isHeard = isOpen
}
let connect = () => {}
let lose = () => {}

/** Voice that comes only when the test wants it. */
function connection(listener: VoiceListener) {
  const own = { state: 'connecting', microphone: null as MicrophoneTrack | null }
  connect = () => {
    own.state = 'connected'
    listener.onState('connected')
  }
  lose = () => listener.onEnd(false)
  return Object.assign(own, {
    open: async () => {},
    waitForRight: async () => true,
    publishMicrophone: async (_capture: object, { isWanted }: PublishSettings) => {
      isHeard = isWanted()
      if (isHeard) own.microphone = { isMuted: false, mute: turnMicrophone(false), unmute: turnMicrophone(true) }
    },
    withdrawMicrophone: async () => {
      isHeard = false
      own.microphone = null
    },
    localSound: () => undefined,
    silence() {},
    setVolume() {},
    close: async () => {
      isHeard = false
    },
  })
}

beforeEach(() => {
  vi.useFakeTimers()
  isHeard = false
  seats.areOpen = true
  engine.create = connection
  server.beginVisit()
  useRoomVisit.setState({ activeRoomId: 'room' })
  useRoom.setState({ phase: 'joined', me: { id: 'ayse', isInvisible: false }, seats: [null, null] })
})
afterEach(async () => {
  disconnectVoice()
  server.endVisit()
  await vi.advanceTimersByTimeAsync(1000)
  vi.useRealTimers()
})

const comeTo = (seatNumber: number, wasMuted: boolean) => {
  tell('room:seat_taken', { seatNumber, user: ayse })
  takeUpVoice({ voice, seat: { seatNumber, seatMuted: false } }, Promise.resolve(wasMuted))
}

const steps = {
  join: () => takeUpVoice({ voice }, Promise.resolve(false)),
  'sit down': () => {
    tell('room:seat_taken', { seatNumber: 1, user: ayse })
    sitAnew(voice)
  },
  'come back': () => comeTo(1, false),
  'come back muted': () => comeTo(1, true),
  'come back to seat 2': () => comeTo(2, false),
  'sit down, of which no news has come': () => {
    useRoom.setState({ mySeat: 2 })
    sitAnew(voice)
  },
  'get up': handleLeaveSeat,
  'be removed': () => {
    tell('room:seat_left', { seatNumber: 1, userId: 'ayse', reason: 'kicked' })
    server.tell('voice:kicked_from_seat', { userId: 'ayse' })
  },
  'be released': () => tell('room:seat_left', { seatNumber: 1, userId: 'ayse' }),
  'the seat is locked': () => {
    seats.areOpen = false
  },
  'the seat is opened': () => {
    seats.areOpen = true
  },
  'the line has come back': () => prepareVoice(true),
  'mute or unmute oneself': pressMicrophone,
  'voice comes': () => connect(),
  'voice breaks': () => lose(),
  'seat muted': () => tell('voice:seat_mute_toggled', { seatNumber: 1, seatMuted: true }),
  'seat unmuted': () => tell('voice:seat_mute_toggled', { seatNumber: 1, seatMuted: false }),
  'a moderator mutes': () => tell('voice:mic_toggled', { userId: 'ayse', isMuted: true }),
  'a moderator unmutes': () => tell('voice:mic_toggled', { userId: 'ayse', isMuted: false }),
  'move to seat 2': () => tell('room:seat_moved', { seatNumber: 2, fromSeatNumber: 1, user: ayse }),
}

async function run(script: readonly (keyof typeof steps)[]) {
  for (const step of script) {
    steps[step]()
    await vi.advanceTimersByTimeAsync(1000)
  }
}

test.each<[(keyof typeof steps)[], expected: boolean]>([
  [['join', 'sit down', 'voice comes'], true],
  [['sit down', 'join', 'voice comes'], true],
  [['join', 'sit down', 'seat muted', 'voice comes'], false],
  [['join', 'sit down', 'seat muted', 'voice comes', 'move to seat 2'], true],
  [['come back', 'seat muted', 'voice comes', 'move to seat 2'], true],
  [['come back muted', 'voice comes', 'seat muted', 'move to seat 2'], false],
  [['come back muted', 'seat muted', 'voice comes', 'move to seat 2'], false],
  [
    ['come back', 'voice comes', 'seat muted', 'voice breaks', 'move to seat 2', 'come back to seat 2', 'voice comes'],
    true,
  ],
  [['come back', 'seat muted', 'get up', 'sit down, of which no news has come', 'voice comes'], true],
  [['come back', 'voice comes', 'voice breaks', 'be released', 'join', 'voice comes'], true],
  [['come back', 'voice comes', 'voice breaks', 'get up', 'join', 'voice comes'], false],
  [['come back', 'voice comes', 'voice breaks', 'be removed', 'join', 'voice comes'], false],
  [
    [
      ...([
        'come back',
        'voice comes',
        'voice breaks',
        'be released',
        'the seat is locked',
        'join',
        'voice comes',
      ] as const),
      ...(['voice breaks', 'the seat is opened', 'join', 'voice comes'] as const),
    ],
    false,
  ],
  // From here on voice survives the break.
  [['come back', 'voice comes', 'the line has come back', 'come back'], true],
  [['come back', 'voice comes', 'the line has come back', 'come back muted'], false],
  [['come back', 'voice comes', 'mute or unmute oneself', 'the line has come back', 'come back'], false],
  [['come back', 'voice comes', 'the line has come back', 'be released', 'join'], true],
  [['come back muted', 'voice comes', 'the line has come back', 'be released', 'join'], false],
  [['come back', 'voice comes', 'the line has come back', 'be removed', 'join'], false],
  [['come back', 'voice comes', 'the line has come back', 'be released', 'the seat is locked', 'join'], false],
])('the seat decides who is heard, whenever voice comes: %j', async (script, expected) => {
  await run(script)
  expect(isHeard).toBe(expected)
})

test.each<[(keyof typeof steps)[], expected: boolean]>([
  [['a moderator mutes'], false],
  [['a moderator mutes', 'a moderator unmutes'], true],
  [['mute or unmute oneself', 'mute or unmute oneself', 'a moderator mutes'], false],
  [['mute or unmute oneself', 'a moderator unmutes'], false],
  [['seat muted', 'a moderator unmutes'], false],
  [['mute or unmute oneself', 'get up', 'sit down', 'a moderator mutes'], false],
])('of those who speak, only others mute and unmute them by what the room tells: %j', async (script, expected) => {
  await run(['come back', 'voice comes', ...script])
  expect(isHeard).toBe(expected)
})
