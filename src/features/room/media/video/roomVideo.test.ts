import type { LiveRoomRecord } from '@protocol/room'
import { type VideoSnapshot, YTState } from '@protocol/roomMedia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { fakeRoomSocket } from '@/features/visit/line/fakeRoomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { roomSound } from '@/platform/voice/roomSound'
import { dialog } from '@/ui/sheets/dialog'
import { onPlayerStateChange, roomVideo } from './roomVideo'
import { chooseVideo, onPlayerError, videoError } from './videoErrors'
import { onPlayerDuration, onPlayerSeconds, setVideoPlayer, videoPosition } from './videoPlayer'
import './roomVideo.room'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
const app = vi.hoisted(() => new Set<(state: string) => void>())
vi.mock('react-native', () => ({
  AppState: { addEventListener: (_event: string, listener: (state: string) => void) => app.add(listener) },
  NativeModules: {},
  Platform: { OS: 'web' },
}))

const { PLAYING, PAUSED, ENDED } = YTState
const server = fakeRoomSocket()
const sent = () => server.sent.map(([event, { second }]) => [event, second].join(' ').trim())
let done: string[] = []
const note =
  (name: string) =>
  (...args: unknown[]) =>
    void done.push([name, ...args].join(' '))
const player = {
  load: note('load'),
  play: note('play'),
  pause: note('pause'),
  stop: note('stop'),
  seekTo: note('seekTo'),
  setVolume: note('setVolume'),
}

/** As the server sends it now. */
const tell = (video: VideoSnapshot) =>
  server.tell('video:updated', { vid: 'a', playStatus: PLAYING, second: 0, serverTs: Date.now(), ...video })

const enterAs = (id: string) => useRoom.setState(({ me }) => ({ me: { ...me, id } }))

beforeEach(() => {
  vi.useFakeTimers()
  server.beginVisit()
  vi.spyOn(dialog, 'tell').mockResolvedValue()
  useRoomVisit.setState({ activeRoomId: 'r1' })
  useRoom.setState({ room: { host: { _id: 'host' }, admins: [{ _id: 'admin' }] } as unknown as LiveRoomRecord })
  enterAs('host')
  setVideoPlayer(player)
  done = []
})
afterEach(() => {
  setVideoPlayer(null)
  server.endVisit()
  vi.useRealTimers()
})

test('paused at 50, dragged to 100, played: everybody goes on at 100', () => {
  tell({ openedBy: 'host' })
  onPlayerStateChange(PLAYING)
  onPlayerDuration(600)
  onPlayerSeconds(0.1)
  onPlayerSeconds(50.9)
  done = []

  roomVideo.emitPause()
  onPlayerStateChange(PAUSED)
  roomVideo.emitSeek(100.4)
  roomVideo.emitPlay()
  expect(sent()).toEqual(['video:pause 50', 'video:seek 100', 'video:play 100'])
  expect(done).toEqual(['pause', 'seekTo 100.4', 'play'])

  // The own deeds come back, and change nothing any more.
  tell({ openedBy: 'host', fromUid: 'host', second: 100 })
  expect(done).toHaveLength(3)
  tell({ openedBy: 'host', fromUid: '', second: 20 })
  expect(done.slice(3)).toEqual(['seekTo 20.5', 'play'])
})

test('a player that is ready late starts where the room is by then, with what was pressed meanwhile', () => {
  setVideoPlayer(null)
  tell({ second: 30, openedBy: 'host' })
  vi.advanceTimersByTime(4000)
  roomVideo.emitPause()
  expect(sent()).toEqual(['video:pause 34'])
  vi.advanceTimersByTime(4000)
  setVideoPlayer(player)
  expect(done).toEqual(['load a 34', 'pause'])

  // Right after a load it may start all the same.
  onPlayerStateChange(PLAYING)
  expect(done).toEqual(['load a 34', 'pause', 'pause'])
})

test('whoever comes back after a minute calls nobody back: the room has watched on', () => {
  tell({ openedBy: 'host' })
  onPlayerStateChange(PLAYING)
  onPlayerDuration(600)
  onPlayerSeconds(0.5)
  done = []
  // In the pocket the player falls asleep, and doesn't say so.
  vi.advanceTimersByTime(60_000)
  expect(sent()).toEqual([])
  for (const tellState of app) tellState('active')
  expect([done, sent()]).toEqual([['seekTo 60.5', 'play'], ['video:resync']])

  // A call has stopped it, and they press "play".
  onPlayerSeconds(60.6)
  onPlayerStateChange(PAUSED)
  vi.advanceTimersByTime(20_000)
  expect(roomVideo.emitPlay()).toBe(true)
  expect([done.slice(2), sent()]).toEqual([['seekTo 80.5', 'play'], ['video:resync']])

  roomVideo.emitPause()
  expect(sent().slice(1)).toEqual(['video:pause 80'])
})

test('beside a recording the film rests, whatever the room does, and is then where the room is', async () => {
  tell({ openedBy: 'admin' })
  onPlayerStateChange(PLAYING)
  onPlayerSeconds(0.5)
  done = []
  await roomSound.take('a recording')
  tell({ openedBy: 'admin', second: 50 })
  onPlayerStateChange(PLAYING)
  expect(new Set(done)).toEqual(new Set(['pause']))
  done = []
  vi.advanceTimersByTime(4000)
  roomSound.giveBack('a recording')
  expect(done).toEqual(['seekTo 54.5', 'play'])
})

test('where the player is goes out every ten seconds, for those who come later', () => {
  tell({ openedBy: 'host' })
  onPlayerStateChange(PLAYING)
  for (let second = 0; second < 25; second++) {
    onPlayerSeconds(second)
    vi.advanceTimersByTime(1000)
  }
  expect(sent()).toEqual(['video:progress 9', 'video:progress 19'])
})

test('a video that ended long ago stands at its end', () => {
  enterAs('guest')
  tell({ second: 1184 })
  onPlayerDuration(380)
  expect(videoPosition.get()).toBe(380)
  onPlayerSeconds(1190)
  expect(videoPosition.get()).toBe(380)
})

test('a video that took long to load catches up, once', () => {
  enterAs('guest')
  tell({ second: 10 })
  vi.advanceTimersByTime(3000)
  onPlayerStateChange(PLAYING)
  onPlayerSeconds(10.5)
  onPlayerSeconds(10.6)
  expect(done).toEqual(['load a 10.5', 'play', 'seekTo 13.5', 'play'])

  // What it had heard of the room's second may itself have come late: it asks once more.
  vi.advanceTimersByTime(60_000)
  expect(sent()).toEqual(['video:resync'])
})

test.each([
  ['whoever opened it goes on at once', 'admin', 'admin', 0],
  ['the host steps in', 'host', 'admin', 2000],
  ['others wait', 'guest', 'admin', Number.POSITIVE_INFINITY],
])('at the end of a video: %s', (_name, me, openedBy, after) => {
  enterAs(me)
  tell({ openedBy })
  onPlayerStateChange(ENDED)
  expect(sent()).toHaveLength(after === 0 ? 1 : 0)
  vi.advanceTimersByTime(2000)
  expect(sent()).toEqual(after <= 2000 ? ['video:next'] : [])
})

test('the host skips nothing when the next video has begun meanwhile', () => {
  tell({ openedBy: 'admin' })
  onPlayerStateChange(ENDED)
  tell({ openedBy: 'admin' })
  onPlayerStateChange(PLAYING)
  vi.advanceTimersByTime(2000)
  expect(sent()).toEqual([])
})

test('what somebody chooses waits for its turn, but not behind a video that can’t be played', () => {
  tell({ openedBy: 'host' })
  chooseVideo('b')
  for (let attempt = 0; attempt < 3; attempt++) {
    onPlayerError(150)
    vi.advanceTimersByTime(1200)
  }
  done = []
  chooseVideo('c')
  expect(sent()).toEqual(['video:enqueue', 'video:load 0'])
  expect([done, videoError.get(), useRoom.getState().video?.vid]).toEqual([['load c 0.5', 'play'], null, 'c'])
})

test('without a connection nothing changes, and it is said', () => {
  tell({ openedBy: 'host', second: 40 })
  done = []
  server.socket.connected = false
  const answers = [roomVideo.emitPause(), roomVideo.emitSeek(9), roomVideo.emitStop(), roomVideo.emitEnqueue('b')]
  expect(answers).toEqual([false, false, false, false])
  expect([done, sent(), videoPosition.get(), useRoom.getState().video?.vid]).toEqual([[], [], 40, 'a'])
  expect(dialog.tell).toHaveBeenCalledTimes(4)
})

test('after a break the room is asked anew, and what makes no sense stops nothing', () => {
  tell({})
  server.tell('voice:room_state', { currentVideo: null, videoQueue: 'none' })
  expect([sent(), useRoom.getState().video?.vid]).toEqual([['video:resync'], 'a'])

  const item = { id: 7, vid: 'b', cover: 'https://evil.example/', byNick: 'Can' }
  server.tell('video:queue_updated', { queue: [null, {}, item], pending: {} })
  const { videoQueue, videoPending } = useRoom.getState()
  expect([videoQueue, videoPending]).toEqual([[{ id: '7', vid: 'b', byNick: 'Can' }], []])

  server.tell('video:updated')
  expect(useRoom.getState().video).toBeNull()
})

const setMic = (track: 'live' | 'off') => useRoom.setState(({ mic }) => ({ mic: { ...mic, track } }))

test.each([
  ['a microphone that opens', (isOver: boolean) => setMic(isOver ? 'live' : 'off')],
  ['a game', (isOver: boolean) => useRoom.setState({ isGameShown: !isOver })],
  ['a site over other pages', (isOver: boolean) => useRoomVisit.setState({ isMinimized: !isOver })],
])('halted by %s, a video goes on; one that plays is left alone', (_name, change) => {
  const after = (state: number) => {
    change(false)
    onPlayerStateChange(state)
    done = []
    change(true)
    vi.advanceTimersByTime(600)
    return done
  }
  tell({})
  expect(after(PLAYING)).toEqual([])
  expect(after(PAUSED)).toContain('play')
})

test('a video falls silent with the end of the visit, however long its notice stands there', () => {
  tell({})
  onPlayerStateChange(PLAYING)
  done = []
  visit.end()
  // Its page may be ready only now, and a recording may end.
  setVideoPlayer(player)
  expect(done).toEqual(['pause', 'pause'])
})
