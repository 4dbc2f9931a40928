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

export type PublishSettings = {
  music: MusicSettings | null
  /** Asked again before anybody can hear: until then somebody may have been muted. */
  isWanted: () => boolean
}

export type VoiceListener = {
  onState(state: Exclude<VoiceState, 'disconnected'>): void
  /** It doesn't come back by itself. `isElsewhere`: the same person listens from another page or device now. */
  onEnd(isElsewhere: boolean): void
  /** Ids of everybody who speaks now. */
  onSpeakers(userIds: readonly string[]): void
  onQuality(quality: VoiceQuality): void
  /** The phone may have sent the sound elsewhere meanwhile. */
  onPlaybackChanged(): void
  /** It was unplugged, and there is no other one. */
  onMicrophoneLost(): void
  /** Whether the service lets us speak, whenever that changes. */
  onRight(mayPublish: boolean): void
  /** The service has taken the right to speak, with the seat or by a ban. */
  onMicrophoneEnded(): void
  /** The room hears our microphone: after a break long before the connection calls itself connected. */
  onPublished(): void
}

/** What keeps us from a microphone. `insecure`: browsers give none to pages without HTTPS. */
export type MicrophoneFailure = 'refused' | 'missing' | 'insecure'
/** `cancelled`: given up on purpose. `elsewhere`: the same person connects from another page or device. */
export type VoiceFailure = 'timeout' | 'unreachable' | 'cancelled' | 'elsewhere' | 'other' | MicrophoneFailure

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
  /** Once an own song has begun: it is to be heard through the present microphone. */
  mixSongs(): Promise<void>
  /** At once, also while it is still being published. The rest takes its time. */
  silence(): void
  /** Of all voices, also of those that come later: 0 to 1. */
  setVolume(volume: number): void
  /** Ends them and lets them begin anew: only then they follow a change of how the phone sounds. */
  renewVoices(): Promise<void>
  /** After a change of network. */
  renewSignal(): void
  /** What is sent of the own sound. */
  localSound(): MediaStreamTrack | undefined
  close(): Promise<void>
}
