/*
 * Turns commands into calls to the phone's player, changes of the player store, messages to the
 * room and the microphone's music mode. Starting and ending a song each raise `latest`; work that
 * waited compares its own number and gives up when another has taken over. `place` follows the
 * last song through changes of the playlist, so what comes next can be found even after a
 * deletion. Progress, completion and errors reported by the player come in at the bottom and use
 * the same paths as the commands.
 */
import { viewerRole } from '@protocol/rules/roomRoles'
import { logger } from '@/core/faults/logger'
import { isOnline } from '@/features/visit/line/isOnline'
import { roomVoice } from '@/features/visit/roomVoice'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { voiceLine } from '@/features/visit/voice/voiceState'
import { musicStream } from '@/platform/music/musicStream'
import { tellSeatNeeded } from '../../state/tellSeatNeeded'
import { changePlayer, emptyPlayer, musicPlayer, musicPosition, type RepeatMode } from './musicPlayer'
import { movedPlace, nextTrack, type Place, placeOf, trackAfterEnd } from './nextTrack'
import { loadPlaylist, noteDuration, type PlaylistTrack, playlist } from './playlist'
import { tellMusic } from './tellMusic'
import { tellMusicFailure } from './tellMusicFailure'

/** Commands to the own music. They never fail, say what went wrong, and do nothing for who may not play music here. */
export const roomMusic = {
  /** Also starts the playing song over. */
  async playTrack(track: PlaylistTrack): Promise<void> {
    const { currentTrack, isDecoding } = musicPlayer.get()
    // A second tap on a song that is still loading is ignored; once it plays, the tap starts it
    // over.
    if (!mayPlay() || (isDecoding && currentTrack?.id === track.id)) return
    if (useRoom.getState().mySeat === null) tellSeatNeeded()
    else if (isOnline()) {
      // Not waited for: the song starts meanwhile, and rests for as long as voice is gone.
      if (voiceLine(useRoom.getState().voice) === 'gone') roomVoice.tryAgain()
      await start(track)
    }
  },

  async pause(): Promise<void> {
    const { currentTrack, isPlaying } = musicPlayer.get()
    if (!mayPlay() || !isPlaying || !(await isDone(musicStream.pauseMusic()))) return
    // Another song may have begun while the player was pausing. It must not be marked as paused.
    if (musicPlayer.get().currentTrack !== currentTrack) return
    changePlayer({ isPlaying: false, isPaused: true })
    tellMusic('music:pause')
    await roomVoice.setMusicActive(false)
  },

  async resume(): Promise<void> {
    const { currentTrack, isPaused } = musicPlayer.get()
    if (!mayPlay() || !isPaused || !(await isDone(musicStream.resumeMusic()))) return
    if (musicPlayer.get().currentTrack !== currentTrack) return
    changePlayer({ isPlaying: true, isPaused: false })
    tellMusic('music:resume')
    // Without the microphone the room would hear nothing, so the music stops, unless a newer start
    // or end has come during the wait.
    const mine = latest
    if (!(await roomVoice.setMusicActive(true)) && mine === latest) await roomMusic.stop()
  },

  async stop(): Promise<void> {
    // Doesn't ask `mayPlay`: music has to end just when the right to it is gone.
    if (musicPlayer.get().currentTrack) await end(musicStream.stopMusic)
  },

  /** After a song that was deleted: the one that stood behind it. Without any song the music stops. */
  async nextTrack(): Promise<void> {
    if (mayPlay()) await goOn((tracks) => nextTrack(tracks, place, musicPlayer.get().shuffleOn, Math.random()))
  },

  /** In seconds. */
  async seek(seconds: number): Promise<void> {
    if (!mayPlay() || !musicPlayer.get().currentTrack) return
    if (await isDone(musicStream.seekMusic(seconds))) musicPosition.set(seconds)
  },

  /** 0 to 100. */
  setVolume(volume: number): void {
    // 130 becomes 100, and 49.6 becomes 50. The store changes at once, without waiting for the
    // player.
    const whole = Math.round(Math.min(100, Math.max(0, volume)))
    changePlayer({ volume: whole })
    isDone(musicStream.setMusicVolume(whole))
  },

  toggleRepeatMode(): void {
    changePlayer({ repeatMode: afterMode[musicPlayer.get().repeatMode] })
  },

  toggleShuffle(): void {
    changePlayer({ shuffleOn: !musicPlayer.get().shuffleOn })
  },
}

const afterMode: Record<RepeatMode, RepeatMode> = { all: 'one', one: 'off', off: 'all' }

/** Grows with each start and each end. What comes of an older one changes nothing, and isn't worth a word. */
let latest = 0

/** Of the last song in the playlist, whatever becomes of that. */
let place: Place = null
/**
 * The list before a change, kept because `movedPlace` needs both. Deleting b from a, b, c leaves a
 * gap at 1, where c now stands.
 */
let known = playlist.get() ?? []
playlist.subscribe(() => {
  const changed = playlist.get() ?? []
  place = movedPlace(place, known, changed)
  known = changed
})

function mayPlay(): boolean {
  const { room, me } = useRoom.getState()
  return !visit.signal.aborted && viewerRole(room, me.id) !== 'user'
}

/**
 * True means that the promise didn't fail, whatever it resolved to. Failures are logged here, so
 * callers may leave the result unawaited.
 */
const isDone = (work: Promise<unknown>): Promise<boolean> =>
  work.then(
    () => true,
    (error) => {
      logger.error(error, { step: 'room music' })
      return false
    },
  )

async function start(track: PlaylistTrack): Promise<void> {
  latest += 1
  const mine = latest
  // A song that isn't in the list gives null, and then the first one of the list follows it.
  place = placeOf(known, track.id)
  // `isPlaying` holds from the start, not from the first sound, so a pause is possible while the
  // song loads.
  changePlayer({
    currentTrack: track,
    isPlaying: true,
    isPaused: false,
    isDecoding: true,
    duration: track.duration,
  })
  musicPosition.set(0)
  tellMusic('music:start_stream')
  try {
    // In this order: a browser's microphone takes in songs only once one has begun.
    const playing = musicStream.decodeAndStream(track.sourceUri || track.filePath)
    const [isPlaying, isHeard] = await Promise.all([playing, roomVoice.setMusicActive(true)])
    // A newer song or a stop owns the player by now; touching anything here would disturb it.
    if (mine !== latest) return
    if (!isHeard) return await roomMusic.stop()
    // The player answered without starting. Thrown so that it takes the same way as a failure.
    if (!isPlaying) throw new Error()
    changePlayer({ isDecoding: false })
    // Players may overhear a pause that comes while they load.
    if (musicPlayer.get().isPaused) await musicStream.pauseMusic()
  } catch (error) {
    if (mine !== latest) return
    console.error('🎵 Play error:', error)
    await fail(error as Error)
  }
}

async function fail(error: { code?: string; message?: string }): Promise<void> {
  tellMusicFailure(error)
  await roomMusic.stop()
}

/**
 * All up to the message runs before the first wait. Raising `latest` first makes a song that is
 * still loading give up, and the room is told without waiting for the player to let go.
 */
async function end(release: () => Promise<unknown>): Promise<void> {
  latest += 1
  emptyPlayer()
  tellMusic('music:stop')
  await Promise.all([isDone(release()), roomVoice.setMusicActive(false)])
}

async function goOn(choose: (tracks: readonly PlaylistTrack[]) => PlaylistTrack | null): Promise<void> {
  // Noted before the list is read: a song tapped meanwhile wins over the one chosen here.
  const mine = latest
  if (!playlist.get()) await isDone(loadPlaylist())
  if (mine !== latest) return
  // `known` is taken after the wait, when the subscription has filled it. If reading failed it is
  // still empty, and usually nothing is found and the music stops.
  const track = choose(known)
  await (track ? start(track) : roomMusic.stop())
}

musicStream.onMusicProgress(({ currentPosition, duration }) => {
  const { currentTrack, duration: known } = musicPlayer.get()
  if (!currentTrack) return
  musicPosition.set(currentPosition)
  // With a listed length of 0 and a reported 200, the store gets 200 and the playlist is written
  // once; the next report equals the known length and ends here. A song listed with 60 keeps that
  // in the playlist.
  if (duration <= 0 || duration === known) return
  changePlayer({ duration })
  if (!currentTrack.duration) isDone(noteDuration(currentTrack.id, duration))
})

musicStream.onMusicComplete(() => {
  const player = musicPlayer.get()
  if (player.currentTrack) goOn((tracks) => trackAfterEnd(tracks, place, player.currentTrack, player, Math.random()))
})

musicStream.onMusicError(({ error }) => {
  console.error('🎵 Music error:', error)
  // An error that comes after the song has ended is logged and nothing more.
  if (!musicPlayer.get().currentTrack) return
  if (musicStream.hasCodes) tellMusicFailure({ code: 'BROKEN_OFF' })
  roomMusic.stop()
})

/** The room must hear of it before they leave: their music belongs to the visit. */
visit.onStart(() => {
  // Calls `end` directly to release the player with `cleanupMusic` instead of `stopMusic`.
  visit.signal.addEventListener('abort', () => {
    if (musicPlayer.get().currentTrack) end(musicStream.cleanupMusic)
  })
})
