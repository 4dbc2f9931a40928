import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { socketLifecycleEvents } from '@/core/buses'
import { apiClient } from '@/core/calls/apiClient'
import type { AppSocket } from '@/core/connection/socket'
import { enterRoom, exitRoom, exitRoomAtOnce, stayHere } from '../roomVisit'
import { useRoom } from '../useRoom'
import { voiceEvents } from '../voice/voiceLink'
import { askBeforeExit } from './exitQuestions'
import { keepJoined } from './keepJoined'

vi.mock('./JoinPrompt', () => ({ JoinPrompt: () => null }))
vi.mock('@/platform/screen/keepAwake', () => ({ keepAwake: () => {} }))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

/** What the server got to hear of places in rooms. */
const heard: string[] = []
let joins: (() => void)[] = []
let leaves: (() => void)[] = []
/** Its join is answered at once, unless somebody turns round there. */
let isQuickAtB = true
/** Set while room A loads slowly. */
let loads: (() => void)[] | null = null
let isLineGone = false
/** Of a room that is gone, some services know nothing. */
let isRoomGone = false
/** They would rather stay than lose what they have begun. */
let hasMatch = false
askBeforeExit(async () => !hasMatch)

const socket = {
  connected: true,
  sendBuffer: [],
  on() {},
  off() {},
  onAny() {},
  offAny() {},
  emit(event: string, { roomId }: { roomId: string }, ack?: (answer: { ok: boolean }) => void) {
    if (event !== 'voice:leave_room') return
    heard.push(`leave ${roomId}`)
    leaves.push(() => ack?.({ ok: true }))
  },
} as unknown as AppSocket

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('localStorage', { getItem: () => null, setItem() {} })
  heard.length = 0
  joins = []
  leaves = []
  isQuickAtB = true
  hasMatch = false
  isRoomGone = false
  loads = null
  vi.spyOn(apiClient, 'request').mockImplementation(({ method, url = '' }) => {
    const answer = (data: object) => ({ status: 200, headers: {}, data: { success: true, data } })
    const [, id, step] = /rooms\/(\w+)\/?(\w*)/.exec(url) ?? []
    if (isLineGone) return Promise.reject(new Error())
    if (method === 'post') heard.push(`POST ${step} ${id}`)
    if (isRoomGone) return Promise.resolve({ status: 200, headers: {}, data: { success: false } })
    const room = answer({ room: { _id: id, roomName: 'Gece', isPublic: true } })
    const isSlow = loads && id === 'A'
    if (step !== 'join') return new Promise((resolve) => (isSlow ? loads?.push(() => resolve(room)) : resolve(room)))
    if (id === 'B' && isQuickAtB) return Promise.resolve(answer({}))
    return new Promise((resolve, reject) => joins.push(() => (isLineGone ? reject(new Error()) : resolve(answer({})))))
  })
})
afterEach(async () => {
  exitRoomAtOnce()
  // Nothing of one case waits for the next.
  await vi.advanceTimersByTimeAsync(3000)
  vi.useRealTimers()
})

const steps = {
  async 'enter A'() {
    await enterRoom('A')
    keepJoined(socket, true)
  },
  async 'enter A before there is a live connection'() {
    Object.assign(socket, { connected: false })
    await enterRoom('A')
    keepJoined(socket, false)
    await vi.advanceTimersByTimeAsync(5000)
  },
  'it comes': () => {
    Object.assign(socket, { connected: true })
    keepJoined(socket, true)
  },
  async 'enter B'() {
    await enterRoom('B')
    keepJoined(socket, true)
  },
  'stand at the door of B'() {
    isQuickAtB = false
    enterRoom('B')
  },
  'turn back to A': () => void enterRoom('A'),
  /** Of the service, for the place at B. */
  'sit in A': () => useRoom.setState({ mySeat: 5 }),
  'the seat is freed': () => useRoom.setState({ mySeat: null }),
  'voice is there': () => voiceEvents.emit('connected'),
  'play a match': () => {
    hasMatch = true
  },
  'turn round': stayHere,
  exit: exitRoom,
  'exit offline': async () => {
    Object.assign(socket, { connected: false })
    await exitRoom()
    Object.assign(socket, { connected: true })
  },
  'exit without a line': async () => {
    isLineGone = true
    await steps['exit offline']()
    isLineGone = false
  },
  'join answered': () => joins.shift()?.(),
  'join lost': () => {
    isLineGone = true
    joins.shift()?.()
    isLineGone = false
  },
  'the line breaks': () => {
    isLineGone = true
  },
  'it is back': () => {
    isLineGone = false
    socketLifecycleEvents.emit('SOCKET_RECONNECTED')
  },
  'the room is gone': () => {
    isRoomGone = true
  },
  'leave answered': () => leaves.shift()?.(),
  'loading takes long': () => {
    loads = []
  },
  'all is loaded': () => {
    for (const answer of loads ?? []) answer()
    loads = null
  },
  'a second passes': () => vi.advanceTimersByTimeAsync(1000),
}

const fromASeat: (keyof typeof steps)[] = ['enter A', 'join answered', 'sit in A', 'stand at the door of B']

test.each<[string, (keyof typeof steps)[], string[]]>([
  ['an ordinary visit', ['enter A', 'join answered', 'exit', 'leave answered'], ['POST join A', 'leave A']],
  [
    'a live connection that comes right after the join',
    ['enter A before there is a live connection', 'join answered', 'it comes', 'a second passes', 'a second passes'],
    ['POST join A', 'POST listener A', 'POST join A'],
  ],
  [
    'a join that is carried out after the exit',
    ['enter A', 'exit', 'leave answered', 'join answered'],
    ['POST join A', 'leave A', 'POST leave A'],
  ],
  [
    'a late join of the room one is in again',
    ['enter A', 'exit', 'leave answered', 'enter A', 'join answered'],
    ['POST join A', 'leave A', 'POST join A'],
  ],
  [
    'a late join of the room before',
    ['enter A', 'enter B', 'leave answered', 'join answered'],
    ['POST join A', 'POST join B', 'leave A', 'POST leave A'],
  ],
  [
    'a place in the next room that comes after they have turned round',
    ['enter A', 'join answered', 'stand at the door of B', 'turn round', 'join answered'],
    ['POST join A', 'POST join B', 'POST leave B'],
  ],
  [
    'their seat again as they turn round, however long the answer takes',
    [...fromASeat, 'the seat is freed', 'turn round', 'voice is there', 'a second passes', 'a second passes'],
    ['POST join A', 'POST join B', 'POST listener A', 'POST seats A'],
  ],
  [
    'no seat out of the blue, when an answer is given up long after that',
    [...fromASeat, 'turn round', 'the seat is freed', 'join lost', 'voice is there', 'a second passes'],
    ['POST join A', 'POST join B', 'POST leave B', 'POST listener A'],
  ],
  [
    'back to the room before, whose leave is still on its way',
    ['enter A', 'join answered', 'enter B', 'turn back to A'],
    ['POST join A', 'POST join B', 'leave A'],
  ],
  [
    'a place in the next room of which they never hear',
    ['enter A', 'join answered', 'stand at the door of B', 'join lost'],
    ['POST join A', 'POST join B', 'POST leave B'],
  ],
  [
    'the same, on a line that is gone for longer',
    ['enter A', 'join answered', 'stand at the door of B', 'the line breaks', 'join answered', 'it is back'],
    ['POST join A', 'POST join B', 'POST leave B'],
  ],
  [
    'whoever stays for their match asks nowhere else for a place',
    ['enter A', 'join answered', 'play a match', 'enter B'],
    ['POST join A'],
  ],
  [
    'a leave that is refused isn’t said again whenever the line is back',
    ['enter A', 'join answered', 'the room is gone', 'exit offline', 'it is back', 'it is back'],
    ['POST join A', 'POST leave A'],
  ],
  [
    'a leave without an answer',
    ['enter A', 'join answered', 'exit', 'a second passes', 'a second passes'],
    ['POST join A', 'leave A', 'POST leave A'],
  ],
  [
    'back before the leave is answered',
    ['enter A', 'join answered', 'exit', 'a second passes', 'enter A', 'a second passes'],
    ['POST join A', 'leave A', 'POST join A'],
  ],
  [
    'back at once, the leave answered a second later',
    ['enter A', 'join answered', 'exit', 'enter A', 'leave answered'],
    ['POST join A', 'leave A', 'POST join A'],
  ],
  [
    'a room that has loaded when the next one is entered brings no voices',
    ['enter A', 'loading takes long', 'join answered', 'enter B', 'leave answered', 'all is loaded', 'a second passes'],
    ['POST join A', 'POST join B', 'leave A', 'POST listener B'],
  ],
  ['an exit without a connection', ['enter A', 'join answered', 'exit offline'], ['POST join A', 'POST leave A']],
  [
    'back after an exit of which nobody could hear',
    ['enter A', 'join answered', 'exit without a line', 'enter A', 'join answered'],
    ['POST join A', 'POST leave A', 'POST join A'],
  ],
])('%s', async (_name, script, expected) => {
  for (const step of script) {
    await steps[step]()
    await vi.advanceTimersByTimeAsync(0)
  }
  expect(heard).toEqual(expected)
})

test('a join that is lost while voice is still away leaves nobody without it', async () => {
  const lost = vi.fn()
  const off = voiceEvents.on('lost', lost)
  await steps['enter A']()
  await vi.advanceTimersByTimeAsync(0)
  steps['join answered']()
  await vi.advanceTimersByTimeAsync(5000)
  steps['it comes']()
  await vi.advanceTimersByTimeAsync(0)
  steps['join lost']()
  await vi.advanceTimersByTimeAsync(0)
  off()
  expect(lost).toHaveBeenCalledTimes(1)
})
