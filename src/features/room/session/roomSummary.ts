/*
 * Turns a room record into the flat shape that lists hold, and a crop rectangle into text fields
 * for a form, where an x of 10 becomes a cropX of '10'.
 */
import type { CropRect, RoomRecord } from '@protocol/rooms'

/**
 * Fields with a question mark may be absent, and image may also be null, so readers have to allow
 * for both.
 */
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
  color: string
}

export const getRoomColor = (_tag?: string): string => '#6B7280'

/** A room as the lists hold it. */
export function formatRoomData(room: RoomRecord): RoomSummary {
  // A room without a tag gets an empty string here.
  return {
    _id: room._id,
    name: room.roomName,
    tag: room.roomTag ?? '',
    participants: 0,
    peakListeners: 0,
    totalLikes: 0,
    hasPassword: false,
    hasActivePouch: false,
    isOfficial: false,
    pinnedTop: false,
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
