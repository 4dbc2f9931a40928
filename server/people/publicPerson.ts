import type { SessionUser } from '@protocol/auth'

/** What everybody may know of somebody: no address, no number, no balance, and nothing that their VIP level lets them hide. */
export const publicPerson = (user: SessionUser): Partial<SessionUser> => ({
  _id: user._id,
  playerId: user.playerId,
  specialId: user.specialId,
  username: user.username,
  fullName: user.fullName,
  profilePicture: user.profilePicture,
  gender: user.gender,
  age: user.vipSettings?.hideAge ? undefined : user.age,
  location: user.vipSettings?.hideCountry ? undefined : user.location,
  role: user.role,
  businessRoles: user.vipSettings?.hideRoleBadges ? [] : user.businessRoles,
  vip: user.vip,
  levelInfo: user.levelInfo,
  equippedFrameUrl: user.equippedFrameUrl,
  equippedNickEffect: user.equippedNickEffect,
})

export function isVerified(person: SessionUser): boolean {
  const { businessRoles, role } = publicPerson(person)
  return role === 'admin' || (businessRoles?.includes('broadcaster') ?? false)
}
