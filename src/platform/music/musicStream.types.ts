import type { EqPreset } from './eqPresets'

/** A song on the device, as the system lists it. Any field but `path` may be missing or empty. */
export type DeviceAudioFile = {
  /** Names the file for ever. */
  path: string
  /** Preferred to the path when the song is played. */
  uri?: string
  title?: string
  fileName?: string
  durationMs?: number
  /** In bytes. */
  size?: number
  mimeType?: string
}

/**
 * Plays one song from the device, on the device and as part of the own microphone. The latest start wins.
 * Calls fail where the device refuses; without the app's native module they answer false.
 */
export type MusicStream = {
  /** Failures carry a `code` that says more than their message. */
  readonly hasCodes: boolean
  /** Ends once the song plays. False is a failure, too. */
  decodeAndStream(source: string): Promise<boolean>
  pauseMusic(): Promise<unknown>
  resumeMusic(): Promise<unknown>
  stopMusic(): Promise<unknown>
  /** Lets go of everything that playing needs. */
  cleanupMusic(): Promise<unknown>
  seekMusic(seconds: number): Promise<unknown>
  /** 0 to 100. */
  setMusicVolume(volume: number): Promise<unknown>
  setEqPreset(name: EqPreset): Promise<unknown>
  /** In seconds. 0: not known. */
  getAudioDuration(path: string): Promise<number>
  /** Null: this device can't list them. Never fails. */
  getLocalAudioFiles(): Promise<DeviceAudioFile[] | null>

  /** In seconds. `duration` is 0 while it isn't known. */
  onMusicProgress(listener: (progress: { currentPosition: number; duration: number }) => void): () => void
  /** The song has played to its end. */
  onMusicComplete(listener: () => void): () => void
  /** It broke off. */
  onMusicError(listener: (failure: { error: string }) => void): () => void
}
