export type SoundFile = {
  uri: string
  name: string
  type: string
  /** Milliseconds. */
  duration: number
}

/** Closes the microphone and gives what it has heard. */
export type StopRecording = () => Promise<SoundFile>

export type RecordOptions = {
  maxMs: number
  onSecond: (seconds: number) => void
  /** The time is over, or the phone has taken the microphone away. What came until then is still to be fetched. */
  onEnd: () => void
}

/** Opens the microphone. Fails with `code` "NO_ACCESS", "BLOCKED" or "NO_MICROPHONE". */
export type RecordSound = (options: RecordOptions) => Promise<StopRecording>
