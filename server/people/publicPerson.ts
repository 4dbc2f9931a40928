import type { SessionUser } from '@protocol/auth'

/** What everybody may know of somebody: no address, no number, no balance. */
export const publicPerson = (user: SessionUser): Partial<SessionUser> => ({
  _id: user._id,
  playerId: user.playerId,
  username: user.username,
  fullName: user.fullName,
  profilePicture: user.profilePicture,
  gender: user.gender,
  age: user.age,
  location: user.location,
  role: user.role,
  businessRoles: user.businessRoles,
  vip: user.vip,
  levelInfo: user.levelInfo,
  equippedFrameUrl: user.equippedFrameUrl,
  equippedNickEffect: user.equippedNickEffect,
})
