import type { GuardianRelation } from '@protocol/guardians'
import type { RelationPartner } from '@protocol/relations'
import { hiddenLabelShort, hiddenNumberOf, isHiddenName, MASK_AVATAR } from '@/features/people/hiddenNames'

export type KnownGuardian = GuardianRelation & { partner: RelationPartner }

const rankOf = ({ closeFriend, isCard }: GuardianRelation) => (closeFriend ? 2 : 0) + (isCard ? 1 : 0)

/** Confidants first, then those on show, then by value. Without the other person there is nothing to show. */
export const inOrder = (relations: readonly GuardianRelation[]): KnownGuardian[] =>
  relations
    .filter((relation): relation is KnownGuardian => Boolean(relation.partner?._id))
    .sort((one, other) => rankOf(other) - rankOf(one) || (other.guardianValue ?? 0) - (one.guardianValue ?? 0))

/** How many people they are: "20+" while there are more. */
export function countPeople(relations: readonly GuardianRelation[], hasMore: boolean): string {
  const ids = new Set(relations.map(({ partner }) => partner?._id).filter(Boolean))
  return `${ids.size}${hasMore ? '+' : ''}`
}

/** Whoever hides is masked, and nothing leads to them. */
export function guardianFace({ partner }: GuardianRelation) {
  const { _id: id = '', username, profilePicture } = partner ?? {}
  const isHidden = isHiddenName(username)
  return {
    id,
    name: isHidden ? hiddenLabelShort(hiddenNumberOf(username)) : (username ?? ''),
    avatar: isHidden ? MASK_AVATAR : profilePicture,
    canOpen: id !== '' && !isHidden,
  }
}
