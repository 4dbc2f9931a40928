export type VoiceStatus = {
  state: 'off' | 'connecting' | 'connected' | 'reconnecting'
  /** Of the own connection, as it was last reported. */
  quality: 'excellent' | 'good' | 'poor' | 'lost' | 'unknown'
  /** The service lets us speak. */
  mayPublish: boolean
  /** All others are silenced, for us alone. */
  isSoundOff: boolean
  /** The microphone button rests for a moment after each use. */
  isMicResting: boolean
  /** The account may not speak. */
  isMicBanned: boolean
}

declare module '../session/useRoom' {
  interface RoomState {
    voice: VoiceStatus
  }
}

export const noVoice: VoiceStatus = {
  state: 'off',
  quality: 'unknown',
  mayPublish: false,
  isSoundOff: false,
  isMicResting: false,
  isMicBanned: false,
}
