import { randomBytes } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { RoomTheme } from '@protocol/room'
import type { RoomListUpdate, RoomRecord } from '@protocol/rooms'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { roomUser } from './roomUser'
import { emptySeats, type Seat } from './seats/seats'
import { tellRoom } from './tellRoom'

export type Room = {
  _id: string
  host: SessionUser
  roomName: string
  roomTag: string
  maxSeats: number
  coverImage?: string
  /** A cover that the staff has not seen yet. */
  pendingCover?: { image: string; since: number }
  announcement?: string
  /** Only private rooms have one. It stays here. */
  password?: string
  /** False: closed by its host, who can open it again. */
  isActive: boolean
  /** Open, but in no list. */
  isHidden?: boolean
  isOfficial?: boolean
  pinnedTop?: boolean
  hasActivePouch?: boolean
  /** Opened by simulated people, who close it after a while. */
  isPassing?: boolean
  /** Its place among the hot rooms, the lowest first. */
  rank: number
  /** The ids of those inside. */
  people: Set<string>
  /** Those of whom the room has been told. */
  announced: Set<string>
  peakListeners: number
  /** By seat number minus one. */
  seats: Seat[]
  /** Those who were removed from their seat while they were away, and don't know it yet. */
  unaware: Set<string>
  admins: Set<string>
  /** They may do what the host may. */
  coOwners?: Set<string>
  theme?: RoomTheme | null
  /** The address of a background that an owner has uploaded, in place of a theme. */
  ownBackground?: string | null
  /** Then only those with a role or a seat may write. */
  isChatLocked?: boolean
  /** Pictures in the chat, unless it says no. */
  allowImages?: boolean
  /** From then on a simulated person may drive in. */
  freeForCarsAt?: number
  /** Who was sent out, and until when. */
  removed: Map<string, number>
  diamonds: number
  createdAt: number
  /** Why the staff should have a look at it. */
  flagReason?: string
}

declare module '../core/db' {
  interface Db {
    rooms: Map<string, Room>
  }
}

type NewRoom = Pick<Room, 'host' | 'roomName' | 'roomTag'> & Partial<Room>

export const newRoom = ({ maxSeats = 8, people = new Set(), ...room }: NewRoom): Room => ({
  _id: randomBytes(12).toString('hex'),
  isActive: true,
  rank: 0,
  peakListeners: 0,
  unaware: new Set(),
  admins: new Set(),
  removed: new Map(),
  diamonds: 0,
  createdAt: Date.now(),
  ...room,
  maxSeats,
  seats: emptySeats(maxSeats),
  people,
  announced: new Set(people),
})

export const isListed = ({ isActive, isHidden }: Room): boolean => isActive && !isHidden

export const findRoom = (db: Db, id: string): Room =>
  db.rooms.get(id) ?? refuse('ROOM_NOT_FOUND', 'This room no longer exists.')

export function findInside(db: Db, id: string, { _id }: SessionUser): Room {
  const room = findRoom(db, id)
  return room.people.has(_id) ? room : refuse('NOT_IN_ROOM', 'Join the room first.', 403)
}

export const ownRoom = (db: Db, userId: string): Room | undefined =>
  [...db.rooms.values()].find(({ host }) => host._id === userId)

/** The room as the apps get it. */
export const recordOf = (room: Room): RoomRecord => ({
  _id: room._id,
  roomName: room.roomName,
  roomTag: room.roomTag,
  coverImage: room.coverImage,
  stats: {
    currentListeners: room.people.size,
    peakListeners: room.peakListeners,
    totalDiamondsReceived: room.diamonds,
  },
  host: roomUser(room.host),
  isPublic: room.password === undefined,
  hasPassword: room.password !== undefined,
  isLive: room.isActive,
  isActive: room.isActive,
  location: roomUser(room.host).location,
  maxSeats: room.maxSeats,
  hasActivePouch: room.hasActivePouch ?? false,
  isOfficial: room.isOfficial ?? false,
  pinnedTop: room.pinnedTop ?? false,
})

/**
 * Tells everybody who has the home tab in front. `isQuiet` leaves no line on the wire:
 * simulated people would push everything else off it.
 */
export function tellHomes({ connections }: Service, update: RoomListUpdate, isQuiet = false): void {
  const watching = connections.all().filter(({ data }) => data.isWatchingRooms)
  if (watching.length === 0) return
  connections.send('everybody', watching, 'room:list_update', [update], isQuiet)
}

/** Opens a new room, or one that was closed. It stands on top for a while. */
export function openRoom(service: Service, room: Room): void {
  const { clock, db } = service
  room.isActive = true
  room.rank = -clock.now()
  db.rooms.set(room._id, room)
  if (isListed(room)) tellHomes(service, { type: 'created', room: recordOf(room) })
}

/** Everybody inside loses their place. `isSilent`: the lists keep showing it. */
export function closeRoom(service: Service, room: Room, isSilent = false): void {
  room.isActive = false
  tellRoom(service, room, 'room:closed', { roomId: room._id })
  for (const userId of room.people) {
    service.push.leaveRoom(room._id, userId)
    service.voice.remove(room._id, userId)
  }
  room.people.clear()
  room.announced.clear()
  for (const seat of room.seats) Object.assign(seat, { userId: undefined, isMuted: undefined, keptFor: undefined })
  if (!isSilent) tellHomes(service, { type: 'closed', roomId: room._id })
}

/** The staff close it: those inside are told so. */
export function closeByForce(service: Service, room: Room): void {
  tellRoom(service, room, 'room:force_closed', {})
  // Nobody hears of it twice, but whatever runs in the room has to end as always.
  for (const userId of room.people) service.push.leaveRoom(room._id, userId)
  closeRoom(service, room)
}
