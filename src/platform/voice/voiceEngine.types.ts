export type VoiceState = 'connecting' | 'connected' | 'reconnecting' | 'disconnected'

export type VoiceQuality = 'excellent' | 'good' | 'poor' | 'lost' | 'unknown'

export type VoiceAddress = {
  serverUrl: string
  token: string
  /** In bits a second. */
  audioBitrate: number
}

export type CaptureSettings = {
  echoCancellation: boolean
  autoGainControl: boolean
  /** Only where no module of the app does it. */
  noiseSuppression: boolean
}

/** For whoever streams music with their voice. */
export type MusicSettings = { bitrate?: number; isRedundant: boolean }

export type PublishSettings = { music: MusicSettings | null }

export type VoiceListener = {
  onState(state: VoiceState): void
  /** Ids of everybody who speaks now. */
  onSpeakers(userIds: readonly string[]): void
  onQuality(quality: VoiceQuality): void
  /** The phone may have sent the sound elsewhere meanwhile. */
  onPlaybackChanged(): void
  /** The service has taken the microphone away. */
  onMicrophoneLost(): void
}

/** `cancelled`: given up on purpose. `refused`: nobody may listen to the microphone. */
export type VoiceFailure = 'timeout' | 'unreachable' | 'cancelled' | 'refused' | 'other'

export class VoiceError extends Error {
  constructor(readonly failure: VoiceFailure) {
    super(`Voice connection: ${failure}`)
  }
}

/** The published microphone. */
export type MicrophoneTrack = {
  readonly isMuted: boolean
  /** Ends the capture, too: the phone shows that nobody listens. */
  mute(): Promise<void>
  unmute(): Promise<void>
  /** At once, while the rest takes its time. */
  silence(): void
}

/** One connection to the voices of one room. Nothing late of it reaches the next one. */
export type VoiceConnection = {
  readonly state: VoiceState
  /** Whether the service lets us speak. */
  readonly mayPublish: boolean
  readonly microphone: MicrophoneTrack | null
  /** Fails with `VoiceError`. */
  open(): Promise<void>
  /** Settles with the first answer: the right came, or the time is over. */
  waitForRight(ms: number): Promise<boolean>
  publishMicrophone(capture: CaptureSettings, settings: PublishSettings): Promise<void>
  withdrawMicrophone(): Promise<void>
  /** With new settings, where a running capture takes none. */
  restartMicrophone(capture: CaptureSettings): Promise<void>
  /** Of all voices, also of those that come later: 0 to 1. */
  setVolume(volume: number): void
  /** After a change of network. */
  renewSignal(): void
  /** What is sent of the own sound. */
  localSound(): MediaStreamTrack | undefined
  close(): Promise<void>
}
