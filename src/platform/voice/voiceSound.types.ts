import type { SongMixer } from '../music/mixingDesk'

/** A microphone, before or after it is published. */
type MixableTrack = {
  getProcessor(): unknown
  setAudioContext(context: AudioContext): Promise<void>
  setProcessor(mixer: SongMixer): Promise<void>
}

type HeardTrack = {
  /** What plays it, in browsers. */
  attachedElements: HTMLMediaElement[]
  attach(element: HTMLMediaElement): unknown
  setVolume(volume: number): void
}

/** What a platform adds to voices. */
export type VoiceSound = {
  /** Once, before the first connection. */
  prepare(): void
  play(track: { attach(): unknown }): void
  stop(track: { detach(): { remove(): void }[] }): void
  /** 0 to 1. */
  setVolume(track: HeardTrack, volume: number): void
  /** From the first own song on, every microphone carries songs too. */
  mixSongs(track: MixableTrack): Promise<void>
  /** Where sound has to wait for a tap. */
  unlock(room: { canPlaybackAudio: boolean; startAudio(): Promise<void> }): void
}
