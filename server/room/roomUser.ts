import { createHash } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { RoomUser } from '@protocol/room'
import { publicPerson } from '../people/publicPerson'

/** Five digits, the same ones for ever. */
export const hiddenIdOf = (user: SessionUser): string | number =>
  user.hiddenId ?? 10_000 + (createHash('sha256').update(user._id).digest().readUInt16BE() % 90_000)

export const isHidden = (user: SessionUser): boolean => user.vipSettings?.isInvisible === true

/** Somebody as the others in a room get them. Of those who hide, nothing but a number. */
export function roomUser(user: SessionUser): RoomUser {
  if (isHidden(user)) return { _id: user._id, vipSettings: { isInvisible: true }, hiddenId: hiddenIdOf(user) }
  return { ...publicPerson(user), ...worn(user), vipLevel: user.vip?.level ?? 0, vipSettings: user.vipSettings }
}

/** What those on seats are told anew when it changes. */
export function lookOf(user: SessionUser) {
  const { username, profilePicture, equippedFrameUrl = null, equippedMicWaveUrl = null } = roomUser(user)
  return { userId: user._id, name: username, avatar: profilePicture, equippedFrameUrl, equippedMicWaveUrl }
}

/** As they get themselves. */
export const ownRecord = (user: SessionUser): RoomUser => ({
  ...publicPerson(user),
  ...worn(user),
  vipSettings: user.vipSettings,
})

/** As people go on profiles and in one's own lists, also those who hide. Apps mask these in rooms. */
export const namedRecord = (user: SessionUser) => ({
  ...ownRecord(user),
  _id: user._id,
  bio: user.bio,
  hiddenId: isHidden(user) ? hiddenIdOf(user) : undefined,
})

const worn = ({ equippedCarUrl, equippedCarAnimationUrl, equippedMicWaveUrl }: SessionUser) => ({
  equippedCarUrl,
  equippedCarAnimationUrl,
  equippedMicWaveUrl,
})

/** Nobody learns name or face of those who hide. */
export const nameOf = (user: SessionUser): string =>
  isHidden(user) ? `Hidden User ${hiddenIdOf(user)}` : (user.username ?? 'User')
