import type { SessionUser } from './auth'
import type { BattleRecord } from './battles'
import type { VideoQueueMessage, VideoSnapshot } from './roomMedia'
import type { RoomRecord } from './rooms'
import type { RoomAdmin } from './rules/roomRoles'
import type { ToRoom } from './toRoom'

/** A user as rooms know them. Hidden people come without name and picture. */
export type RoomUser = Partial<SessionUser> & {
  userId?: string
  userName?: string
  userProfilePicture?: string
  equippedCarUrl?: string | null
  equippedCarAnimationUrl?: string | null
  equippedMicWaveUrl?: string | null
  /** Of somebody on a seat: their own microphone is off. */
  isMuted?: boolean
  /** Privacy settings stand here, in `vipSettings` or in `vip.settings`. */
  isInvisible?: boolean
  disableFindMe?: boolean
  vipSettings?: { isInvisible?: boolean; disableFindMe?: boolean }
  hiddenId?: string | number
}

export type SeatRecord = {
  /** From 1. */
  seatNumber: number
  user?: RoomUser | string | null
  /** The occupant's own microphone is off. */
  isMuted?: boolean
  /** A moderator has muted the seat. */
  seatMuted?: boolean
  isLocked?: boolean
}

export type PendingSeat = { seatNumber: number; user?: RoomUser | string }

export type MemberRecord = { user?: RoomUser; role?: string }

export type RoomTheme = { _id: string; name?: string; imageUrl?: string | null; animationUrl?: string | null }

/** The room somebody is in. */
export type LiveRoomRecord = RoomRecord & {
  admins?: (RoomUser | RoomAdmin | string)[]
  /** The asker may do what the host may. */
  ownerPowers?: boolean
  announcement?: string | null
  /** A new cover waits for approval. */
  coverPendingSince?: string | null
  customThemeUrl?: string | null
  currentTheme?: RoomTheme | null
  /** The battle that runs there. */
  teamBattle?: BattleRecord | null
}

export type RoomSettings = Record<string, unknown>

/** How the service wants voices to sound. Values out of range count as missing. */
export type VoiceTuning = {
  playbackVolume?: number
  speakerVolumeCap?: number
  playbackTrebleCutDb?: number
  playbackEqualizer?: { enabled: boolean; bands: number[] }
  strongNoiseIntensity?: number
  strongNoiseEngine?: string
  aecMode?: string
  aecNearendHfTransparent?: number
  aecNearendHfSuppress?: number
  aecDominantNearendEnr?: number
  aiAecModel?: number
  aiAecHybridTransparent?: number
  aiAecHybridSuppress?: number
  aiAecBudgetMs?: number
  micVolume?: number
}

/** Credentials and tuning of one voice connection. Usable only with the first three. */
export type VoiceConfig = VoiceTuning & {
  serverUrl: string
  token: string
  roomName: string
  autoGainControl?: boolean
  audioBitrate?: number
  musicBitrate?: number
  musicRed?: boolean
}

export type SeatGrant = { seatNumber: number; seatMuted?: boolean }

export type RoomDetails = {
  room: LiveRoomRecord
  settings?: RoomSettings
  seats?: SeatRecord[]
  pendingSeats?: PendingSeat[]
  members?: MemberRecord[]
  member?: MemberRecord
}

export type LiveRoomRoutes = {
  'POST /voice/rooms/:id/seats/take': { body: { seatNumber: number }; data: { voice?: VoiceConfig; seat?: SeatGrant } }
  'POST /voice/rooms/:id/seats/leave': { data: unknown }
  'POST /voice/rooms/:id/listener-credentials': { data: VoiceConfig }
}

type SeatTaken = { seatNumber: number; user: RoomUser; seatMuted?: boolean; isLocked?: boolean }

/** What happens in the room, told to everybody in it. */
export type LiveRoomServerEvents = {
  'voice:room_state': {
    room?: LiveRoomRecord
    seats?: SeatRecord[]
    pendingSeats?: PendingSeat[]
    /** Null: none runs. */
    battle?: BattleRecord | null
    /** Null: none is open, or none waits. */
    currentVideo?: VideoSnapshot | null
    videoQueue?: VideoQueueMessage | null
  }
  'room:user_joined': {
    user?: RoomUser
    memberCount?: number
    anonymousJoin?: boolean
    hiddenUser?: { userId?: string; hiddenId?: string | number }
  }
  'room:user_left': { userId?: string; user?: RoomUser; username?: string; userName?: string; memberCount?: number }
  'room:admin_added': { roomId?: string; user?: RoomUser | string; admin?: RoomUser | string }
  'room:admin_removed': { roomId?: string; user?: RoomUser | string; userId?: string; targetUserId?: string }
  'room:screen_capture': { type?: string; name?: string; userId?: string }
  'room:theme_changed': { theme?: RoomTheme | null }
  'room:updated': {
    settings?: RoomSettings
    room?: Partial<LiveRoomRecord>
    updates?: Partial<LiveRoomRecord>
    /** They may hide. */
    updatedBy?: unknown
  }
  'room:participant_updated': {
    userId: string
    name?: string
    avatar?: string
    equippedFrameUrl?: string | null
    equippedMicWaveUrl?: string | null
  }
  'voice:seat_pending': { seatNumber: number; user: RoomUser }
  'voice:seat_pending_cleared': { seatNumber: number }
  'room:seat_taken': SeatTaken
  'room:seat_moved': SeatTaken & { fromSeatNumber?: number }
  'room:seat_left': { seatNumber: number; userId?: string; reason?: string }
  'voice:mic_toggled': { userId: string; isMuted: boolean }
  'voice:seat_lock_toggled': { seatNumber: number; isLocked: boolean }
  'voice:seat_mute_toggled': { seatNumber: number; seatMuted: boolean }
  'voice:mic_mode_changed': { maxSeats: number; kickedUserIds?: string[] }
  'voice:emoji_reaction': {
    userId: string
    emojiImageUrl?: string
    emoji?: string
    personalEmojiId?: string | null
    game?: string
    result?: number
  }
  'room:closed': { roomId?: string; message?: string }
  error: { error?: string; code?: string; message?: string; data?: { message?: string } }
  'voice:error': { error?: string; code?: string; message?: string; data?: { message?: string } }
}

type Done = { ok: boolean }

export type LiveRoomClientEvents = {
  'voice:get_messages': ToRoom<{ limit?: number }>
  /** Changes nothing: older servers wanted to hear it. */
  'voice:seat_taken': ToRoom<{ seatNumber: number; userId: string }>
  'voice:request_mic': ToRoom
  'voice:kick_from_seat': {
    data: { roomId: string; userId: string; targetUserId: string; seatNumber: number | null }
    answer: Done
  }
  'voice:toggle_seat_lock': { data: { roomId: string; seatNumber: number; isLocked: boolean }; answer: Done }
  'voice:toggle_seat_mute': { data: { roomId: string; seatNumber: number; seatMuted: boolean }; answer: Done }
  /** Without a target, of the own microphone. */
  'voice:toggle_mic': { data: { roomId: string; isMuted: boolean; targetUserId?: string }; answer: Done }
  'voice:emoji_reaction': {
    data: { roomId: string; emojiId: string; emojiImageUrl?: string; userId: string; personalEmojiId?: string | null }
    answer: undefined
  }
}
