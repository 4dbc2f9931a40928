import type { LiveRoomServerEvents, RoomUser } from '@protocol/room'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { prepareVoice, takeUpVoice } from '@/features/visit/door/joinVoice'
import { fakeRoomSocket } from '@/features/visit/line/fakeRoomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { hearRecord } from '@/features/visit/voice/gap'
import { pressMicrophone, tellMic } from '@/features/visit/voice/ownMute'
import { rememberSeat, sitAnew } from '@/features/visit/voice/seatVoice'
import { disconnectVoice, setVoice, voiceEvents } from '@/features/visit/voice/voiceLink'
import { microphoneLook } from '@/features/visit/voice/voiceState'
import type { MicrophoneTrack, PublishSettings, VoiceListener } from '@/platform/voice/voiceEngine.types'
import { handleLeaveSeat, handleTakeSeat } from './ownSeat'
import '../media/video/lightsOut.room'
import './moderationEvents.room'
import './seatEvents.room'

const engine = vi.hoisted(() => ({ create: (_listener: VoiceListener): object => ({}) }))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('@/platform/voice/voiceEngine', () => ({
  createVoiceConnection: (_address: object, _capture: object, listener: VoiceListener) => engine.create(listener),
}))

const seats = vi.hoisted(() => ({
  areOpen: true,
  answer: Promise.resolve(),
  left: Promise.resolve(),
  /** What the room's record brings. */
  load() {},
}))
vi.mock('@/features/visit/loadRoom', () => ({ loadRoom: async () => seats.load() }))
vi.mock('@/features/visit/roomsApi', () => ({
  leaveSeat: () => seats.left,
  takeSeat: async () => {
    isRecordOpen = true
    await seats.answer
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
/** The microphone in the server's record of the seat. */
let isRecordOpen = true
const turnMicrophone = (isOpen: boolean) => async () => {
  isHeard = isOpen
}
let connect = () => {}
let answer = () => {}
let sitAgain = () => {}
let listener: VoiceListener

/** Voice that comes only when the test wants it. */
function connection(given: VoiceListener) {
  listener = given
  const own = { state: 'connecting', mayPublish: true, microphone: null as MicrophoneTrack | null }
  connect = () => {
    own.state = 'connected'
    listener.onState('connected')
  }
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
  Object.assign(seats, { areOpen: true, answer: Promise.resolve(), left: Promise.resolve(), load() {} })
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
  isRecordOpen = !wasMuted
  tell('room:seat_taken', { seatNumber, user: { ...ayse, isMuted: wasMuted } as RoomUser })
  hearRecord()
  takeUpVoice({ voice, seat: { seatNumber, seatMuted: false } })
}

const moderate = (isMuted: boolean) => {
  isRecordOpen = !isMuted
  tell('voice:mic_toggled', { userId: 'ayse', isMuted })
}

const sit = () => {
  isRecordOpen = true
  tell('room:seat_taken', { seatNumber: 1, user: ayse })
}

function answerLate() {
  seats.answer = new Promise((resolve) => {
    answer = resolve
  })
}

const press = () => pressMicrophone(microphoneLook(useRoom.getState()))

const steps = {
  join: () => {
    hearRecord()
    takeUpVoice({ voice })
  },
  'sit down': () => {
    tellMic('sit')
    sit()
    sitAnew(voice)
  },
  'answers take their time': answerLate,
  'the room tells of the seat': sit,
  'sit down, answered late': () => {
    answerLate()
    handleTakeSeat(1)
    setTimeout(sit)
  },
  'sit down as a film begins, answered late': () => {
    answerLate()
    handleTakeSeat(1)
    setTimeout(() => {
      useRoom.setState({ hostOpen: true })
      sit()
    })
  },
  'the answer comes': () => answer(),
  'come back': () => comeTo(1, false),
  'come back muted': () => comeTo(1, true),
  'come back to seat 2': () => comeTo(2, false),
  'sit down, of which no news has come': () => {
    tellMic('sit')
    useRoom.setState({ mySeat: 2 })
    sitAnew(voice)
  },
  'get up': handleLeaveSeat,
  'get up in vain': () => {
    Object.assign(seats, { left: Promise.reject(new Error()), load: sit })
    handleLeaveSeat()
  },
  'be removed': () => {
    tell('room:seat_left', { seatNumber: 1, userId: 'ayse', reason: 'kicked' })
    server.tell('voice:kicked_from_seat', { userId: 'ayse' })
  },
  'be released': () => tell('room:seat_left', { seatNumber: 1, userId: 'ayse' }),
  'the seat is locked': () => Object.assign(seats, { areOpen: false }),
  'the seat is opened': () => Object.assign(seats, { areOpen: true }),
  'the line is away': () => Object.assign(server.socket, { connected: false }),
  'the line has come back': () => {
    server.socket.connected = true
    prepareVoice(true)
  },
  'mute or unmute oneself': press,
  'a film begins': () => useRoom.setState({ hostOpen: true }),
  'unmute oneself, and a film begins': () => {
    press()
    useRoom.setState({ hostOpen: true })
  },
  'the microphone is unplugged': () => {
    isHeard = false
    listener.onMicrophoneLost()
  },
  'the right to speak ends': () => {
    isHeard = false
    listener.onMicrophoneEnded()
  },
  'turn round': () => sitAgain(),
  'ask elsewhere': () => {
    // Perhaps at a second room, rather than at a first one.
    sitAgain()
    sitAgain = rememberSeat()
  },
  'voice comes': () => connect(),
  'voice breaks': () => {
    listener.onEnd(false)
    setVoice({ outage: 'healing' })
  },
  'seat muted': () => tell('voice:seat_mute_toggled', { seatNumber: 1, seatMuted: true }),
  'seat unmuted': () => tell('voice:seat_mute_toggled', { seatNumber: 1, seatMuted: false }),
  'a moderator mutes': () => moderate(true),
  'a moderator unmutes': () => moderate(false),
  'move to seat 2': () => tell('room:seat_moved', { seatNumber: 2, fromSeatNumber: 1, user: ayse }),
}

async function run(script: readonly (keyof typeof steps)[]) {
  for (const step of script) {
    server.sent.length = 0
    steps[step]()
    await vi.advanceTimersByTimeAsync(1000)
    for (const [event, { isMuted }] of server.sent) if (event === 'voice:toggle_mic') isRecordOpen = !isMuted
  }
}

/** As everybody else sees the microphone. */
function isShownOpen(): boolean {
  const { seats, mySeat } = useRoom.getState()
  return isRecordOpen && mySeat !== null && !seats[mySeat - 1]?.seatMuted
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
  [['come back', 'voice comes', 'the right to speak ends', 'voice breaks', 'join', 'voice comes'], true],
  [['come back', 'voice comes', 'the microphone is unplugged', 'voice breaks', 'join', 'voice comes'], false],
  [['come back', 'voice comes', 'voice breaks', 'get up', 'join', 'voice comes'], false],
  [['come back', 'voice comes', 'voice breaks', 'be removed', 'join', 'voice comes'], false],
  [['come back', 'voice comes', 'get up in vain'], false],
  [['come back', 'voice comes', 'voice breaks', 'mute or unmute oneself', 'come back', 'voice comes'], false],
  [['come back', 'voice comes', 'voice breaks', 'mute or unmute oneself', 'be released', 'join', 'voice comes'], false],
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
  [['join', 'voice comes', 'sit down, answered late', 'the answer comes'], true],
  [['join', 'voice comes', 'sit down, answered late', 'seat muted', 'the answer comes'], false],
  [['join', 'voice comes', 'sit down, answered late', 'a moderator mutes', 'the answer comes'], false],
  [['join', 'voice comes', 'sit down, answered late', 'be removed', 'the answer comes'], false],
  [['come back', 'voice comes', 'ask elsewhere', 'be released', 'turn round'], true],
  [['come back', 'voice comes', 'ask elsewhere', 'a moderator mutes', 'be released', 'turn round'], false],
  [['come back', 'voice comes', 'ask elsewhere', 'be released', 'ask elsewhere', 'be released', 'turn round'], true],
  [['come back', 'voice comes', 'voice breaks', 'a moderator mutes', 'be released', 'join', 'voice comes'], false],
  // Only the live connection would tell that they were removed.
  [['come back', 'voice comes', 'the line is away', 'voice breaks', 'be released', 'join', 'voice comes'], false],
  [
    [
      ...(['come back', 'voice comes', 'the line is away', 'voice breaks', 'be released', 'join'] as const),
      ...(['voice comes', 'the line has come back', 'join'] as const),
    ],
    true,
  ],
  // From here on voice survives the break.
  [['come back', 'voice comes', 'the line has come back', 'come back'], true],
  [['come back', 'voice comes', 'the line has come back', 'come back muted'], false],
  [['come back', 'voice comes', 'mute or unmute oneself', 'the line has come back', 'come back'], false],
  // They were released meanwhile.
  [['come back', 'voice comes', 'a moderator mutes', 'the line has come back', 'come back'], true],
  [['come back', 'voice comes', 'the line has come back', 'be released', 'join'], true],
  [['come back muted', 'voice comes', 'the line has come back', 'be released', 'join'], false],
  [['come back', 'voice comes', 'the line has come back', 'be removed', 'join'], false],
  [['come back', 'voice comes', 'the line has come back', 'be released', 'the seat is locked', 'join'], false],
  [
    [
      ...(['come back muted', 'voice comes', 'the line is away', 'mute or unmute oneself'] as const),
      ...(['the line has come back', 'be released', 'answers take their time', 'join'] as const),
      ...(['the room tells of the seat', 'a moderator mutes', 'the answer comes'] as const),
    ],
    false,
  ],
])('the seat decides who is heard, whenever voice comes: %j', async (script, expected) => {
  await run(script)
  expect([isHeard, isShownOpen()]).toEqual([expected, expected])
})

test.each<[(keyof typeof steps)[], expected: boolean]>([
  [['a moderator mutes'], false],
  [['a moderator mutes', 'a moderator unmutes'], true],
  [['mute or unmute oneself', 'mute or unmute oneself', 'a moderator mutes'], false],
  [['mute or unmute oneself', 'a moderator unmutes'], false],
  [['the microphone is unplugged'], false],
  [['the microphone is unplugged', 'move to seat 2'], false],
  [['seat muted', 'a moderator unmutes'], false],
  [['seat muted', 'seat unmuted'], false],
  [['seat muted', 'seat unmuted', 'mute or unmute oneself'], true],
  [['mute or unmute oneself', 'get up', 'sit down', 'a moderator mutes'], false],
])('of those who speak, only others mute and unmute them by what the room tells: %j', async (script, expected) => {
  await run(['come back', 'voice comes', ...script])
  expect([isHeard, isShownOpen()]).toEqual([expected, expected])
})

test.each<[(keyof typeof steps)[], expected: boolean]>([
  [['a film begins'], false],
  [['mute or unmute oneself', 'unmute oneself, and a film begins'], false],
  [['voice breaks', 'a film begins', 'come back', 'voice comes'], false],
  [['ask elsewhere', 'be released', 'a film begins', 'turn round'], false],
  [['a film begins', 'mute or unmute oneself'], true],
  [['be released', 'sit down as a film begins, answered late', 'the answer comes'], false],
])('nobody is heard through a film who doesn’t mean to: %j', async (script, expected) => {
  await run(['come back', 'voice comes', ...script])
  expect([isHeard, isShownOpen()]).toEqual([expected, expected])
})

test('whoever presses to be silent just as a film silences them doesn’t undo it', async () => {
  await run(['come back muted', 'voice comes'])
  press()
  await vi.advanceTimersByTimeAsync(700)
  useRoom.setState({ hostOpen: true })
  await vi.advanceTimersByTimeAsync(200)
  press()
  await vi.advanceTimersByTimeAsync(1000)
  expect(isHeard).toBe(false)
})

type Word = 'open' | 'muted'
test.each<[string, 'come back' | 'come back muted', presses: number, told: Word[], expected: boolean]>([
  ['echoes of earlier presses close nothing for good', 'come back muted', 3, ['open', 'muted', 'open'], true],
  ['a moderator doesn’t pass for one', 'come back', 2, ['muted', 'open', 'muted'], false],
])('while answers are late, %s', async (_name, comeBack, presses, told, expected) => {
  await run([comeBack, 'voice comes'])
  const late: (() => void)[] = []
  const emit = vi.spyOn(server.socket, 'emit')
  emit.mockImplementation((_event, _data, answer) => void late.push(() => answer?.({ ok: true })))
  await run(Array(presses).fill('mute or unmute oneself'))
  for (const word of told) moderate(word === 'muted')
  for (const answer of late) answer()
  await vi.advanceTimersByTimeAsync(100)
  expect(isHeard).toBe(expected)
  emit.mockRestore()
})

test('a seat that is pressed while the room is entered again shows at once, and no later press takes its place', async () => {
  useRoom.setState({ phase: 'rejoining' })
  handleTakeSeat(1)
  expect(useRoom.getState().seatTask).toBe('taking')
  handleTakeSeat(2)
  useRoom.setState({ phase: 'joined' })
  await vi.advanceTimersByTimeAsync(1000)
  expect(useRoom.getState()).toMatchObject({ mySeat: 1, seatTask: null })
})

test('whoever chooses another seat before the answer that they have got up is heard there', async () => {
  await run(['come back', 'voice comes'])
  seats.left = new Promise((resolve) => {
    answer = resolve
  })
  handleLeaveSeat()
  handleTakeSeat(2)
  await run(['the answer comes'])
  expect([useRoom.getState().mySeat, isHeard]).toEqual([2, true])
})

test('whoever gets up while their voice changes over goes on listening', async () => {
  const lost = vi.fn()
  const off = voiceEvents.on('lost', lost)
  await run(['join'])
  steps['sit down']()
  useRoom.setState({ mySeat: null })
  await vi.advanceTimersByTimeAsync(1000)
  off()
  expect(lost).toHaveBeenCalledTimes(1)
})
