/** What a platform adds to the voices that arrive. */
export type VoiceSound = {
  /** Once, before the first connection. */
  prepare(): void
  play(track: { attach(): unknown }): void
  stop(track: { detach(): { remove(): void }[] }): void
  /** Where sound has to wait for a tap. */
  unlock(room: { canPlaybackAudio: boolean; startAudio(): Promise<void> }): void
}
