import { useSyncExternalStore } from 'react'
import { type MusicPlayerState, musicPlayer } from './musicPlayer'

/** A part of the own music: only a change of that part redraws the widget. `select` must build no new record. */
export const usePlayer = <Part>(select: (player: MusicPlayerState) => Part): Part =>
  useSyncExternalStore(musicPlayer.subscribe, () => select(musicPlayer.get()))

export const hasOwnMusic = ({ currentTrack }: MusicPlayerState): boolean => currentTrack !== null
