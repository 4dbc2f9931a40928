import type { RoomState } from '../useRoom'

export type VoiceStatus = {
  state: 'off' | 'connecting' | 'connected' | 'reconnecting'
  /**
   * Voice has ended by itself: it is being fetched back, or given up until somebody wants it again.
   * `elsewhere`: another page or device of the same person has it.
   */
  outage: 'healing' | 'gone' | 'elsewhere' | null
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

declare module '../useRoom' {
  interface RoomState {
    voice: VoiceStatus
  }
}

export const noVoice: VoiceStatus = {
  state: 'off',
  outage: null,
  quality: 'unknown',
  mayPublish: false,
  isSoundOff: false,
  isMicResting: false,
  isMicBanned: false,
}

/** How the room sounds. `off`: not yet connected. */
export function voiceLine({ state, outage }: VoiceStatus): 'off' | 'connected' | 'reconnecting' | 'gone' {
  if (state === 'connected') return 'connected'
  if (state === 'off' && outage && outage !== 'healing') return 'gone'
  return state === 'reconnecting' || outage ? 'reconnecting' : 'off'
}

/** Others keep the own microphone closed: by a mute of it or of the seat, or by a ban. */
export const isHeldShut = ({ mic, voice, seats, mySeat }: Pick<RoomState, 'mic' | 'voice' | 'seats' | 'mySeat'>) =>
  mic.isForced || voice.isMicBanned || seats[(mySeat ?? 0) - 1]?.seatMuted === true

/** What is true of the own microphone, whatever was wanted. */
export function microphoneLook({
  voice,
  mic,
}: Pick<RoomState, 'voice' | 'mic'>): 'open' | 'muted' | 'reconnecting' | 'gone' {
  const line = voiceLine(voice)
  // Of somebody who may not speak it is lost too, but no press brings it back.
  if (line === 'gone' || (mic.isLost && !voice.isMicBanned)) return 'gone'
  if (mic.isMuted || mic.isForced) return 'muted'
  return line === 'connected' ? 'open' : 'reconnecting'
}
