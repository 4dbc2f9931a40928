import { createValueStore } from '@/core/valueStore'
import type { EqPreset } from '@/platform/music/eqPresets'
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
  preset: EqPreset
  /** What follows a song that has ended. */
  repeatMode: RepeatMode
  shuffleOn: boolean
}

const silent = { currentTrack: null, isPlaying: false, isPaused: false, isDecoding: false, duration: 0 }

export const musicPlayer = createValueStore<MusicPlayerState>({
  ...silent,
  volume: 50,
  preset: 'Normal',
  repeatMode: 'all',
  shuffleOn: false,
})

/** Second of the song. It moves all the time: for labels and bars alone. */
export const musicPosition = createValueStore(0)

export const changePlayer = (change: Partial<MusicPlayerState>): void =>
  musicPlayer.set((player) => ({ ...player, ...change }))

/** No song. How songs sound and what follows them stays as it was chosen. */
export function emptyPlayer(): void {
  changePlayer(silent)
  musicPosition.set(0)
}
