import type { LiveRoomRecord, LiveRoomServerEvents } from '@protocol/room'
import { getUserId, normalizeAdminUser } from '@protocol/rules/roomRoles'
import { concernsRoom } from '@/core/connection/useSocketEvents'
import { fieldsOf, isRecord, numberOf } from '@/core/records'
import { buildHiddenMember, buildMember, buildParticipant, seatBuilder } from './people/roomPeople'
import * as seats from './people/seats'
import { type ChangingEvents, type RoomChanges, roomParts } from './roomParts'
import type { RoomMember } from './roomTypes'
import type { RoomState } from './useRoom'

/** An event of the room with its payload: `{ name: 'room:seat_left', data: { seatNumber: 3 } }`. */
export type RoomChange = {
  [Name in keyof ChangingEvents]: { name: Name; data: ChangingEvents[Name] }
}[keyof ChangingEvents]

/**
 * What an event does to the room's people and seats. The same object when nobody could see a difference.
 * Events may lack any field, or name a seat that isn't there: then they change nothing.
 */
export function changeRoom(room: RoomState, { name, data }: RoomChange): RoomState {
  if (room.room && !concernsRoom(data, room.room._id)) return room
  return [changes, ...roomParts.map((part) => part.changes)].reduce<RoomState>((now, part) => {
    const change = part?.[name] as ((room: RoomState, data: unknown) => Partial<RoomState>) | undefined
    return change ? merge(now, change(now, data)) : now
  }, room)
}

const changes: RoomChanges = {
  'voice:room_state'(state, { room, seats: records, pendingSeats }) {
    const record = room ? merge(state.room ?? room, room) : state.room
    if (!records) return { room: record }
    const rebuilt = seats.fromServer(records, pendingSeats, record?.maxSeats, seatBuilder(record, state.me))
    return { room: record, seats: seats.keepSlots(state.seats, rebuilt) }
  },

  'room:user_joined'({ room, members, me }, { user, memberCount, anonymousJoin, hiddenUser }) {
    const hiddenId = anonymousJoin && !user ? getUserId(hiddenUser) : ''
    const member = hiddenId ? buildHiddenMember(hiddenId, hiddenUser?.hiddenId) : buildMember(user, 'listener', me)
    const isNew = member && !members.some(({ id }) => id === member.id)
    // An event may name nobody: then nobody has come.
    const step = user || anonymousJoin ? 1 : 0
    return { room: count(room, memberCount, step), members: isNew ? [...members, member] : members }
  },
  'room:user_left'(state, { userId, user, memberCount }) {
    const id = getUserId(userId) || getUserId(user)
    const isListed = state.members.some((member) => member.id === id)
    return {
      room: count(state.room, memberCount, -1),
      members: isListed ? state.members.filter((member) => member.id !== id) : state.members,
      seats: seats.vacateUser(state.seats, id),
    }
  },

  'room:admin_added'({ room, members }, data) {
    const admin = normalizeAdminUser(data.user || data.admin || data)
    if (!admin) return {}
    const isListed = room?.admins?.some((entry) => getUserId(entry) === admin._id)
    return {
      room: room && !isListed ? { ...room, admins: [...(room.admins ?? []), admin] } : room,
      members: giveRole(members, admin._id, 'admin'),
    }
  },
  'room:admin_removed'({ room, members }, { user, userId, targetUserId }) {
    const id = getUserId(user) || userId || targetUserId
    if (!id) return {}
    const admins = room?.admins?.filter((entry) => getUserId(entry) !== id)
    return {
      room: room && admins?.length !== room.admins?.length ? { ...room, admins } : room,
      members: giveRole(members, id, 'listener'),
    }
  },

  'voice:chat_locked': ({ settings }) => ({ settings: merge(settings ?? {}, { isChatLocked: true }) }),
  'voice:chat_unlocked': ({ settings }) => ({ settings: merge(settings ?? {}, { isChatLocked: false }) }),
  'room:theme_changed': (_, { theme }) => ({ theme: theme ?? null }),
  'room:updated'({ room, settings }, { settings: newSettings, room: record, updates }) {
    const edits = Object.entries(updates ?? record ?? {}).filter(([field]) => Object.hasOwn(editable, field))
    const all = Object.entries({ ...record, ...Object.fromEntries(edits) }).filter(isUsableIn(room))
    return {
      settings: isRecord(newSettings) ? newSettings : settings,
      room: room && merge(room, Object.fromEntries(all)),
    }
  },

  'room:participant_updated'(state, { userId, name, avatar, equippedFrameUrl, equippedMicWaveUrl }) {
    // Nothing here is for others to see while they hide.
    if (state.seats.some((slot) => slot?.id === userId && slot?.isInvisible)) return {}
    const urlOf = (url: unknown) => (typeof url === 'string' && url) || null
    const look = { equippedFrameUrl: urlOf(equippedFrameUrl), equippedMicWaveUrl: urlOf(equippedMicWaveUrl) }
    return { seats: seats.patch(state.seats, userId, { ...look, ...(name && { name }), ...(avatar && { avatar }) }) }
  },
  'voice:mic_toggled': (room, { userId, isMuted }) => ({
    seats: seats.patch(room.seats, userId, { isMuted: Boolean(isMuted) }),
  }),

  'voice:seat_pending'({ seats: now, room, me }, { seatNumber, user }) {
    const who = buildParticipant(user, {}, room, me)
    return { seats: who ? seats.pend(now, seatNumber, who) : now }
  },
  'voice:seat_pending_cleared': (room, { seatNumber }) => ({ seats: seats.unpend(room.seats, seatNumber) }),
  'room:seat_taken': sitDown,
  'room:seat_moved': sitDown,
  'room:seat_left'({ seats: now, mySeat, me }, { seatNumber, userId, reason }) {
    // The move itself tells where they sit now.
    if (reason === 'moved') return {}
    const isMine = userId === me.id && mySeat === seatNumber
    return { seats: seats.vacate(now, seatNumber), mySeat: isMine ? null : mySeat }
  },
  'voice:seat_lock_toggled': (room, { seatNumber, isLocked }) => ({
    seats: seats.lock(room.seats, seatNumber, Boolean(isLocked)),
  }),
  'voice:seat_mute_toggled': (room, { seatNumber, seatMuted }) => ({
    seats: seats.mute(room.seats, seatNumber, Boolean(seatMuted)),
  }),
  'voice:mic_mode_changed'({ room, seats: now }, { maxSeats }) {
    if (!Number.isInteger(maxSeats) || maxSeats < 1) return {}
    return { room: room && merge(room, { maxSeats }), seats: seats.resize(now, maxSeats) }
  },
}

function sitDown(
  { seats: now, room, me, mySeat }: RoomState,
  { seatNumber, user, seatMuted, isLocked }: LiveRoomServerEvents['room:seat_taken'],
): Partial<RoomState> {
  const seat = { seatMuted: Boolean(seatMuted), isLocked: typeof isLocked === 'boolean' ? isLocked : undefined }
  const who = buildParticipant(user, seat, room, me)
  if (!who) return {}
  const after = seats.occupy(now, seatNumber, who)
  return { seats: after, mySeat: who.id === me.id ? seats.seatOf(after, me.id) : mySeat }
}

const isText = (value: unknown) => typeof value === 'string'
const isTextOrNothing = (value: unknown) => value === null || isText(value)

/** What moderators change of a room. Whatever is of another kind would stop the page from being drawn. */
const editable: Record<string, (value: unknown) => boolean> = {
  announcement: isTextOrNothing,
  roomName: isText,
  roomTag: isTextOrNothing,
  coverImage: isTextOrNothing,
  isPublic: (value) => typeof value === 'boolean',
  maxSeats: (value) => typeof value === 'number',
}
const isUsableIn =
  (room: LiveRoomRecord | null) =>
  ([field, value]: [string, unknown]): boolean =>
    editable[field]?.(value) ?? isOfSameKind(value, fieldsOf(room)[field])

/** A list stays a list, and a record one whose fields do the same. */
function isOfSameKind(value: unknown, present: unknown): boolean {
  if ((value ?? null) === null || (present ?? null) === null) return true
  if (!isRecord(value) || !isRecord(present)) return kindOf(value) === kindOf(present)
  return Object.entries(value).every(([field, part]) => isOfSameKind(part, present[field]))
}
const kindOf = (value: unknown): string => (Array.isArray(value) ? 'list' : isRecord(value) ? 'record' : 'plain')

function merge<Whole extends object>(whole: Whole, part: Partial<Whole>): Whole {
  const isNew = (Object.keys(part) as (keyof Whole)[]).some((key) => !Object.is(whole[key], part[key]))
  return isNew ? { ...whole, ...part } : whole
}

/** The server's own number holds; one that forgot it, or says 0, leaves us to count. */
function count(room: LiveRoomRecord | null, memberCount: number | undefined, step: number): LiveRoomRecord | null {
  if (!room) return null
  const currentListeners = Number(memberCount) || Math.max(0, numberOf(room.stats?.currentListeners) + step)
  return merge(room, { stats: merge(room.stats ?? {}, { currentListeners }) })
}

const giveRole = (members: readonly RoomMember[], id: string, role: string): readonly RoomMember[] =>
  seats.mapKeepIdentity(members, (member) => (member.id === id ? merge(member, { role }) : member))
