export type SeatParticipant = {
  id: string
  name: string
  avatar: string
  /** Their own microphone is off. */
  isMuted: boolean
  /** A moderator has muted the seat. */
  seatMuted: boolean
  isLocked?: boolean
  role: 'host' | 'admin' | 'speaker'
  equippedFrameUrl: string | null
  equippedMicWaveUrl: string | null
  isInvisible: boolean
  vipLevel: number
  equippedNickEffect: string | null
  /** The seat is kept for somebody who was invited to it. */
  isPending?: boolean
}

/** A seat without anybody, which a moderator has locked or muted. */
export type SeatPlaceholder = { id?: undefined; isLocked?: boolean; seatMuted?: boolean }

export type SeatSlot = SeatParticipant | SeatPlaceholder | null

export type RoomMember = {
  id: string
  name: string
  avatar: string
  username: string
  role: string
  equippedFrameUrl: string | null
  vipLevel: number
  equippedNickEffect: string | null
  age: number | null
  gender: string | null
  wealthLevel: number
  charmingLevel: number
  isInvisible: boolean
  disableFindMe: boolean
}
