import type { GuardianRelation } from '@protocol/guardians'

/** Somebody else has asked. Without a name it was the viewer. */
export const isIncoming = ({ requestedBy }: GuardianRelation, viewerId: string): boolean =>
  Boolean(requestedBy) && requestedBy !== viewerId

/** What the relations of two people say of the two. */
export function pairOfGuardians(all: readonly GuardianRelation[], viewerId: string) {
  const relations = all.filter(({ status }) => status !== 'ended')
  const active = relations.filter(({ status }) => status === 'active')
  const askers = relations.map(({ closeFriendRequestBy }) => closeFriendRequestBy).filter(Boolean)
  return {
    active,
    pending: relations.filter(({ status }) => status === 'pending'),
    /** What everybody sees of them. */
    shown: active.find(({ isCard }) => isCard === true) ?? active[0],
    /** The mark belongs to both, not to one of their relations. */
    areConfidants: relations.some(({ closeFriend }) => closeFriend === true),
    /** The partner would like to be the viewer's confidant; the viewer would like to be theirs. */
    isAsked: askers.some((id) => id !== viewerId),
    hasAsked: askers.includes(viewerId),
  }
}
