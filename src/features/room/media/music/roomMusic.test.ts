/*
 * Plays scripts of taps and room events against the real commands, player store, playlist and room
 * rules, with the phone's player, storage, microphone and socket replaced. Each row names its
 * steps, the state they should end in, what the room was sent and what the user was told. Songs
 * load only when a step answers for them, so a script can put a pause, a stop or another song in
 * between. Importing `roomMusic.room` matters for its effect: it subscribes the rules about seat,
 * role and voice.
 */
import type { LiveRoomRecord } from '@protocol/room'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { AppSocket } from '@/core/connection/socket'
import { followSocket } from '@/features/visit/line/roomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { newMic } from '@/features/visit/voice/micFacts'
import { noVoice } from '@/features/visit/voice/voiceState'
import { musicStream } from '@/platform/music/musicStream'
import { kv } from '@/platform/storage/kv'
import { dialog } from '@/ui/sheets/dialog'
import { musicPlayer } from './musicPlayer'
import { loadPlaylist, playlist, removeFromPlaylist } from './playlist'
import { roomMusic } from './roomMusic'
import './roomMusic.room'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
/**
 * Hoisted, because `vi.mock` factories run before the module's own constants exist. It is an
 * object so that a step can change what the mocked microphone answers.
 */
const microphone = vi.hoisted(() => ({ isThere: true }))
vi.mock('@/features/visit/roomVoice', () => ({
  roomVoice: { setMusicActive: async () => microphone.isThere, tryAgain() {} },
}))

/** What the player still owes an answer for, by song. */
const pending = new Map<string, { resolve: (isDone: boolean) => void; reject: (error: Error) => void }>()
let sent: string[] = []
let told: string[] = []

const track = (id: string) => ({
  id,
  title: id,
  filePath: id,
  sourceUri: null,
  duration: 9,
  fileSize: 1,
  mimeType: '',
  addedAt: '',
})

beforeEach(async () => {
  microphone.isThere = true
  sent = []
  told = []
  // Cuts off the six characters of "music:", so `music:pause` with the title a is kept as "pause
  // a". A stop carries no title, and `trim` takes the space away.
  const emit = (event: string, { title = '' }: { title?: string }) => sent.push(`${event.slice(6)} ${title}`.trim())
  followSocket({ connected: true, emit } as unknown as AppSocket)
  vi.spyOn(console, 'error').mockReturnValue()
  vi.spyOn(dialog, 'tell').mockImplementation(async ({ message = '' }) => void told.push(message))
  // Each start stays open until a step resolves or rejects it. The songs have no `sourceUri`, so
  // the source is their path, which equals their id.
  vi.spyOn(musicStream, 'decodeAndStream').mockImplementation(
    (source) => new Promise((resolve, reject) => pending.set(source, { resolve, reject })),
  )
  for (const call of ['pauseMusic', 'resumeMusic', 'stopMusic', 'cleanupMusic'] as const) {
    vi.spyOn(musicStream, call).mockResolvedValue(true)
  }
  // The list a, b, c, anew for each test. Writes go back into it, so "delete b" is seen by later
  // reads.
  let stored = JSON.stringify([...'abc'].map(track))
  vi.spyOn(kv, 'get').mockImplementation(async () => stored)
  vi.spyOn(kv, 'set').mockImplementation(async (pairs) => {
    stored = Object.values(pairs)[0] ?? ''
  })
  // Loaded before anything plays: the place of a song is looked up in the list that is known when
  // it starts.
  await loadPlaylist()
  // Beginning the visit lets `roomMusic` listen for its end, on which "leave" relies.
  visit.begin()
  useRoomVisit.setState({ activeRoomId: 'room' })
  setOutage(null)
  // The own id is the host's, which gives the right to play. "lose the role" makes somebody else
  // the host.
  useRoom.setState(({ me }) => ({ me: { ...me, id: 'ayse' }, room: roomOf('ayse'), mySeat: 1 }))
})
// Ends a song that a row left playing, so the next test starts from silence.
afterEach(() => visit.end())

const roomOf = (host: string): LiveRoomRecord => ({ _id: 'room', roomName: 'Room', host: { _id: host } })
const setOutage = (outage: 'gone' | null) => useRoom.setState({ voice: { ...noVoice, outage } })
const setTold = (told: 'open' | 'muted') => useRoom.setState({ mic: { ...newMic, wants: 'open', told } })

/**
 * The functions are called without being awaited: `playTrack` settles only after a later step has
 * answered for its song, and waiting for it would block the script.
 */
const steps = {
  'play a': () => roomMusic.playTrack(track('a')),
  'play b': () => roomMusic.playTrack(track('b')),
  'a plays': () => pending.get('a')?.resolve(true),
  'b plays': () => pending.get('b')?.resolve(true),
  'a fails': () => pending.get('a')?.reject(new Error('a is broken')),
  'a is refused': () => pending.get('a')?.resolve(false),
  'refuse the microphone': () => {
    microphone.isThere = false
  },
  pause: roomMusic.pause,
  resume: roomMusic.resume,
  stop: roomMusic.stop,
  next: roomMusic.nextTrack,
  'delete b': () => removeFromPlaylist(['b']),
  'get up': () => useRoom.setState({ mySeat: null }),
  'lose the role': () => useRoom.setState({ room: roomOf('can') }),
  'be muted': () => setTold('muted'),
  'be unmuted': () => setTold('open'),
  'lose voice': () => setOutage('gone'),
  'get voice back': () => setOutage(null),
  leave: () => visit.end(),
}

type Row = [name: string, script: (keyof typeof steps)[], shown: string, sent: string[], told?: string[]]

// In "a pause while it loads" the song counts as playing from the tap on, so the pause is accepted
// and sent. When the load is done the player is paused once more, but the room isn't told twice:
// "start_stream a", "pause a". In "another song meanwhile" the late failure of a belongs to an
// older start, so b plays on and nobody is told.
test.each<Row>([
  ['a song', ['play a', 'a plays'], 'a plays', ['start_stream a']],
  ['a second tap while it loads', ['play a', 'play a', 'a plays'], 'a plays', ['start_stream a']],
  [
    'another song meanwhile',
    ['play a', 'play b', 'b plays', 'a fails'],
    'b plays',
    ['start_stream a', 'start_stream b'],
  ],
  ['a failure', ['play a', 'a fails'], 'silence', ['start_stream a', 'stop'], ['a is broken']],
  [
    'no player on the phone',
    ['play a', 'a is refused'],
    'silence',
    ['start_stream a', 'stop'],
    ['Failed to play track'],
  ],
  ['no microphone', ['refuse the microphone', 'play a', 'a plays'], 'silence', ['start_stream a', 'stop']],
  ['a stop while it loads', ['play a', 'stop', 'a fails'], 'silence', ['start_stream a', 'stop']],
  ['a pause while it loads', ['play a', 'pause', 'a plays'], 'a rests', ['start_stream a', 'pause a']],
  ['a pause, and on', ['play a', 'a plays', 'pause', 'resume'], 'a plays', ['start_stream a', 'pause a', 'resume a']],
  ['next', ['play a', 'a plays', 'next', 'b plays'], 'b plays', ['start_stream a', 'start_stream b']],
  [
    'next after a deleted one',
    ['play b', 'b plays', 'delete b', 'next'],
    'c loads',
    ['start_stream b', 'start_stream c'],
  ],
  ['no seat', ['get up', 'play a'], 'silence', [], ['You need to be on a seat to use the music player.']],
  ['a lost seat, paused', ['play a', 'a plays', 'pause', 'get up'], 'silence', ['start_stream a', 'pause a', 'stop']],
  ['a lost role', ['play a', 'a plays', 'lose the role'], 'silence', ['start_stream a', 'stop']],
  ['the end of the visit', ['play a', 'leave', 'a fails'], 'silence', ['start_stream a', 'stop']],
  [
    'a moderator',
    ['play a', 'a plays', 'be muted', 'be unmuted'],
    'a plays',
    ['start_stream a', 'pause a', 'resume a'],
  ],
  [
    'a moderator, after an own pause',
    ['play a', 'pause', 'be muted', 'be unmuted'],
    'a rests',
    ['start_stream a', 'pause a'],
  ],
  [
    'a song without voice',
    ['lose voice', 'play a', 'a plays', 'get voice back'],
    'a plays',
    ['start_stream a', 'pause a', 'resume a'],
  ],
])('%s', async (_name, script, shown, expectedSent, expectedTold = []) => {
  for (const step of script) {
    steps[step]()
    // A timer runs after the promise callbacks that are waiting, so what the step set off has
    // settled before the next one.
    await new Promise((resolve) => setTimeout(resolve))
  }
  const { currentTrack, isDecoding, isPaused } = musicPlayer.get()
  // A song can be paused and loading at once; then it counts as resting.
  const state = isPaused ? 'rests' : isDecoding ? 'loads' : 'plays'
  expect(currentTrack ? `${currentTrack.id} ${state}` : 'silence').toBe(shown)
  expect(sent).toEqual(expectedSent)
  expect(told).toEqual(expectedTold)
})

// The read fails before any change is worked out, so neither the storage nor the shown list of
// three is touched.
test('a playlist that can’t be read is never written over', async () => {
  vi.spyOn(kv, 'get').mockRejectedValue(new Error('locked'))
  await expect(removeFromPlaylist(['a'])).rejects.toThrow('locked')
  expect(kv.set).not.toHaveBeenCalled()
  expect(playlist.get()).toHaveLength(3)
})
