import type { CropRect, RoomRecord } from '@protocol/rooms'
import { numberOf } from '@/core/records'
import type { Translate } from '@/i18n/textTypes'
import { colors } from '@/ui/theme'

/** A room as the lists hold it. */
export type RoomSummary = {
  _id: string
  name: string
  tag: string
  image?: string | null
  participants: number
  peakListeners: number
  totalLikes: number
  host?: RoomRecord['host']
  isPublic?: boolean
  isLive?: boolean
  location?: string
  timeAgo?: string
  maxSeats?: number
  hasPassword: boolean
  hasActivePouch: boolean
  isOfficial: boolean
  pinnedTop: boolean
  /** Of the tag. Lies behind a room without a cover. */
  color: string
}

/**
 * What rooms are about. On a room without a cover, `emoji` stands on `color`;
 * where somebody chooses a tag, `choiceEmoji` in a frame of `choiceColor`.
 */
export const ROOM_TAGS = [
  tag('happy', 'Happy', '#00DDB3', '🎭', { choiceEmoji: '😊' }),
  tag('gaming', 'Gaming', '#B8B8B8', '🎮'),
  tag('music', 'Music', '#3D1F5C', '🎵'),
  tag('chat', 'Chat', '#404040', '🎭', { choiceEmoji: '💬' }),
  tag('party', 'Party', '#FF6B9D', '🎉'),
  tag('study', 'Study', '#4A90E2', '📚', { choiceColor: colors.primary }),
  tag('fitness', 'Fitness', '#22C55E', '💪', { choiceColor: colors.success }),
  tag('cooking', 'Cooking', '#F59E0B', '🍳', { choiceColor: colors.warning }),
  tag('art', 'Art', '#8B5CF6', '🎨', { choiceColor: colors.genderOther }),
  tag('tech', 'Tech', '#06B6D4', '💻'),
] as const

function tag<const Id extends string, const Label extends string>(
  id: Id,
  label: Label,
  color: string,
  emoji: string,
  choice: { choiceEmoji?: string; choiceColor?: string } = {},
) {
  return { id, labelKey: `room.tag${label}` as const, color, emoji, choiceEmoji: emoji, choiceColor: color, ...choice }
}

const findTag = (tag = '') => ROOM_TAGS.find(({ id }) => id === tag.toLowerCase())

/** Rooms keep what they are about in English. */
export const tagLabel = (tag: string, t: Translate<'liveRoom'>): string =>
  t.named(`room.tag${tag.charAt(0).toUpperCase()}${tag.slice(1).toLowerCase()}`, tag, 'en')

export const getRoomColor = (tag?: string): string => findTag(tag)?.color ?? '#6B7280'
export const getRoomEmoji = (tag?: string): string => findTag(tag)?.emoji ?? '🎭'

export function formatRoomData(room: RoomRecord): RoomSummary {
  const { stats, host, isPublic, isLive, location, timeAgo, maxSeats } = room
  return {
    // Some services name rooms by number.
    _id: String(room._id ?? room.id ?? ''),
    name: room.roomName,
    tag: room.roomTag ?? '',
    image: room.coverImage,
    participants: numberOf(stats?.currentListeners),
    peakListeners: numberOf(stats?.peakListeners),
    totalLikes: numberOf(stats?.totalLikes),
    host,
    isPublic,
    isLive,
    location,
    timeAgo,
    maxSeats,
    // In doubt a room is locked: entering then asks, and the server has the last word.
    hasPassword: Boolean(room.hasPassword || room.isPrivate || !isPublic || room.password),
    hasActivePouch: Boolean(room.hasActivePouch),
    isOfficial: Boolean(room.isOfficial),
    pinnedTop: Boolean(room.pinnedTop),
    color: getRoomColor(room.roomTag),
  }
}

/** The part to show, as fields of a form. */
export const cropFields = ({ x, y, w, h }: CropRect) => ({
  cropX: String(x),
  cropY: String(y),
  cropW: String(w),
  cropH: String(h),
})
