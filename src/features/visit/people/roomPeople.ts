import type { LiveRoomRecord, MemberRecord, RoomUser } from '@protocol/room'
import { getUserId, resolveRoomRole } from '@protocol/rules/roomRoles'
import { recordsIn, textIn } from '@/core/records'
import { resolveDisplayUser } from '@/features/people/hiddenNames'
import type { RoomMember, SeatParticipant, SeatSlot, Viewer } from '../roomTypes'
import { type Build, seatOf } from './seats'

type SeatState = { isMuted?: boolean; seatMuted?: boolean; isLocked?: boolean }

/** Their own record may not say that they hide. */
const hide = (user: RoomUser): RoomUser => ({ ...user, vipSettings: { ...user.vipSettings, isInvisible: true } })

/** What is known of a user in a room, masked while they hide: also from themselves. */
function knownOf(ref: RoomUser | string | null | undefined, me: Viewer) {
  const id = getUserId(ref)
  const record: RoomUser & SeatState = typeof ref === 'object' && ref ? ref : {}
  const user = me.isInvisible && id === me.id ? hide(record) : record
  return { id, user, ...resolveDisplayUser(user) }
}

/** Whoever sits on a seat. Null without an id. What the seat doesn't say is taken from the user. */
export function buildParticipant(
  ref: RoomUser | string | null | undefined,
  seat: SeatState,
  room: LiveRoomRecord | null,
  me: Viewer,
): SeatParticipant | null {
  const { id, user, displayName, displayAvatar, isInvisible } = knownOf(ref, me)
  if (!id) return null
  const role = resolveRoomRole(room, id)
  const { isMuted, seatMuted } = user as SeatState
  return {
    id,
    name: displayName,
    avatar: displayAvatar,
    isMuted: Boolean(seat.isMuted ?? isMuted),
    seatMuted: Boolean(seat.seatMuted ?? seatMuted),
    isLocked: seat.isLocked,
    role: role === 'user' ? 'speaker' : role,
    equippedFrameUrl: (!isInvisible && textIn(user, 'equippedFrameUrl')) || null,
    equippedMicWaveUrl: (!isInvisible && textIn(user, 'equippedMicWaveUrl')) || null,
    isInvisible,
    vipLevel: isInvisible ? 0 : (user.vip?.level ?? user.vipLevel ?? 0),
    equippedNickEffect: (!isInvisible && user.equippedNickEffect) || null,
  }
}

/** For `fromServer`: turns the seats of an answer into participants. */
export const seatBuilder =
  (room: LiveRoomRecord | null, me: Viewer): Build =>
  (record) =>
    buildParticipant(record.user, record, room, me)

/** Of those who hide. */
export const nothingKnown = {
  username: '',
  equippedFrameUrl: null,
  vipLevel: 0,
  equippedNickEffect: null,
  age: null,
  gender: null,
  wealthLevel: 0,
  charmingLevel: 0,
}

/** Somebody in the room. Null without an id. */
export function buildMember(ref: RoomUser | undefined, role: string, me: Viewer): RoomMember | null {
  const { id, user, displayName, displayAvatar, isInvisible, disableFindMe } = knownOf(ref, me)
  if (!id) return null
  const shown = { id, name: displayName, avatar: displayAvatar, role, isInvisible, disableFindMe }
  if (isInvisible) return { ...shown, ...nothingKnown }
  return {
    ...shown,
    username: user.username ?? '',
    equippedFrameUrl: textIn(user, 'equippedFrameUrl') ?? null,
    vipLevel: user.vipLevel ?? user.vip?.level ?? 0,
    equippedNickEffect: user.equippedNickEffect ?? null,
    age: user.age ?? null,
    gender: user.gender ?? null,
    wealthLevel: user.levelInfo?.wealthLevel ?? 0,
    charmingLevel: user.levelInfo?.charmingLevel ?? 0,
  }
}

/** Somebody who came hidden: the server tells no more than a number. */
export const buildHiddenMember = (id: string, hiddenId?: string | number): RoomMember | null =>
  buildMember({ _id: id, isInvisible: true, hiddenId }, 'listener', { id: '', isInvisible: false })

/** The room's people as the server lists them. */
export function buildMembers(
  records: readonly MemberRecord[],
  { room, seats, me }: { room: LiveRoomRecord | null; seats: readonly SeatSlot[]; me: Viewer },
): RoomMember[] {
  return recordsIn(records).flatMap(({ user, role }) => {
    const id = getUserId(user)
    const roomRole = resolveRoomRole(room, id)
    const shownRole = roomRole !== 'user' ? roomRole : seatOf(seats, id) ? 'speaker' : (role ?? 'listener')
    return buildMember(user, shownRole, me) ?? []
  })
}
