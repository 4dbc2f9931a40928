import type { ROOM_TAGS } from '@/features/visit/roomSummary'
import type { NewRoom } from '@/features/visit/roomsApi'
import type { CroppedFile } from '@/ui/pictures/cropMedia'

export type RoomForm = {
  name: string
  tag: (typeof ROOM_TAGS)[number]['id']
  isPublic: boolean
  password: string
  seats: number
  cover: CroppedFile | null
}

export const SEAT_COUNTS = [2, 5, 8, 9, 12, 15, 20] as const
export const MAX_NAME = 50
export const MAX_PASSWORD = 20

export const emptyRoomForm: RoomForm = {
  name: '',
  tag: 'happy',
  isPublic: true,
  password: '',
  seats: 8,
  cover: null,
}

/** The room to create, or the text that says what has to be changed first. */
export function readRoomForm({ name, tag, isPublic, password, seats, cover }: RoomForm) {
  const roomName = name.trim()
  if (!roomName) return 'room.createValidationName'
  if (roomName.length < 3) return 'room.createValidationMin'
  if (roomName.length > MAX_NAME) return 'room.createValidationMax'

  // Whoever enters sends it without blanks at its ends, so these can't be part of it.
  const secret = password.trim()
  if (!isPublic && !secret) return 'room.createValidationPassword'
  if (!isPublic && secret.length < 4) return 'room.createValidationPasswordMin'

  const room: NewRoom = { roomName, roomTag: tag, isPublic, maxSeats: seats }
  if (!isPublic) room.password = secret
  if (cover) Object.assign(room, { cover: cover.file, coverCrop: cover.crop })
  return room
}
