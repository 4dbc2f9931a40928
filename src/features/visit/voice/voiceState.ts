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
  /** Voice and the live connection were away at once: what the room has told of us meanwhile was missed. */
  isBehind: boolean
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
  isBehind: false,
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

type OwnSeat = Pick<RoomState, 'mic' | 'voice' | 'seats' | 'mySeat' | 'seatTask'>

export const isSeatMuted = ({ seats, mySeat }: Pick<RoomState, 'seats' | 'mySeat'>): boolean =>
  seats[(mySeat ?? 0) - 1]?.seatMuted === true

/** Others keep the own microphone closed: by a ban, by a mute of the seat, or, as a moderator, of ourselves. */
export const isHeldShut = (room: Omit<OwnSeat, 'seatTask'>): boolean =>
  room.voice.isMicBanned || isSeatMuted(room) || (room.mic.wants === 'open' && room.mic.told === 'muted')

/** They want to be heard, and nobody keeps them from it. */
const isWanted = (room: OwnSeat): boolean =>
  room.mySeat !== null && room.seatTask !== 'leaving' && room.mic.wants === 'open' && !isHeldShut(room)

/** Whether the room should hear us. */
export const isOpen = (room: OwnSeat): boolean => isWanted(room) && !room.voice.isBehind

/** What is true of the own microphone, whatever was wanted. */
export function microphoneLook(room: OwnSeat): 'open' | 'muted' | 'reconnecting' | 'gone' {
  const { voice, mic } = room
  const line = voiceLine(voice)
  // Of somebody who may not speak it is lost too, but no press brings it back.
  if (line === 'gone' || (mic.track === 'lost' && !voice.isMicBanned)) return 'gone'
  if (!isWanted(room) || line === 'off') return 'muted'
  if (line === 'reconnecting' || voice.isBehind) return 'reconnecting'
  return mic.track === 'live' ? 'open' : 'muted'
}
