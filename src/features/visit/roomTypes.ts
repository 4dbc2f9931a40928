/** Who looks at the room. While they hide, they see themselves masked too. */
export type Viewer = {
  id: string
  isInvisible: boolean
  /** Looks after every room, as staff of the app. */
  isStaff?: boolean
}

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

/** An emoji or a thrown dice. Each new one is a record of its own, also when it shows the same. */
export type SeatReaction =
  { url: string; personalEmojiId: string | null; ownerId: string; dice?: undefined } | { url: ''; dice: number }

export type RoomMember = {
  id: string
  name: string
  avatar: string
  username: string
  /** "host", "admin", "speaker", "listener", or what the server calls it. */
  role: string
  equippedFrameUrl: string | null
  vipLevel: number
  equippedNickEffect: string | null
  age: number | null
  gender: string | null
  wealthLevel: number
  charmingLevel: number
  isInvisible: boolean
  /** Nobody is told when they leave. */
  disableFindMe: boolean
}

/** Somebody who hides, as the room shows them. */
export type HiddenPerson = {
  id: string
  name: string
  avatar: string
  /** What they went by before. Quotes and gifts don't tell more of them. */
  formerName?: string
}
