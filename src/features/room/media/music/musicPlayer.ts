import { createValueStore } from '@/core/valueStore'
import type { PlaylistTrack } from './playlist'

export type RepeatMode = 'all' | 'one' | 'off'

/** The own music: what this phone plays into the room. What the room hears is `remoteMusicActive` of `useRoom`. */
export type MusicPlayerState = {
  currentTrack: PlaylistTrack | null
  isPlaying: boolean
  isPaused: boolean
  /** The song has been asked for and doesn't sound yet. */
  isDecoding: boolean
  /** In seconds. 0: not known. */
  duration: number
  /** 0 to 100. */
  volume: number
  /** What follows a song that has ended. */
  repeatMode: RepeatMode
  shuffleOn: boolean
}

const silent = { currentTrack: null, isPlaying: false, isPaused: false, isDecoding: false, duration: 0 }

export const musicPlayer = createValueStore<MusicPlayerState>({
  ...silent,
  volume: 50,
  repeatMode: 'all',
  shuffleOn: false,
})

/** Second of the song. It moves all the time: for labels and bars alone. */
export const musicPosition = createValueStore(0)

export const changePlayer = (change: Partial<MusicPlayerState>): void =>
  musicPlayer.set((player) => ({ ...player, ...change }))

/** No song. Loudness and what follows songs stay as they were chosen. */
export function emptyPlayer(): void {
  changePlayer(silent)
  musicPosition.set(0)
}
