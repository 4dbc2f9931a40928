import type { CoupleRelation, RelationPartner } from '@protocol/relations'
import { coupleTypeName, type Say } from './coupleTypes'

export type ListedRelation = CoupleRelation & {
  partner: RelationPartner
  relationType: string | null
  bondedAt: string | null
  hidden: boolean
}

/** Somebody's closest friends and couples as one list, the closest first. Only they themselves see what they hide. */
export function relationList(
  friends: readonly CoupleRelation[] = [],
  couples: readonly CoupleRelation[] = [],
  isSelf = false,
): ListedRelation[] {
  const idOf = ({ partner }: CoupleRelation) => partner?._id ?? ''
  const coupleBy = new Map(couples.map((couple) => [idOf(couple), couple]))
  const friendIds = new Set(friends.map(idOf))
  const list = [
    ...friends.map((friend) => {
      const couple = coupleBy.get(idOf(friend))
      return {
        ...friend,
        relationType: friend.relationType ?? couple?.relationType ?? null,
        bondedAt: (friend.status === 'bonded' && couple?.bondedAt) || null,
        hidden: isSelf && couple?.hidden === true,
      }
    }),
    ...couples.filter((couple) => !friendIds.has(idOf(couple))).map((couple) => listedCouple(couple, isSelf)),
  ]
  return list
    .filter((relation): relation is ListedRelation => idOf(relation) !== '')
    .sort((one, other) => (other.points ?? 0) - (one.points ?? 0))
}

const listedCouple = (couple: CoupleRelation, isSelf: boolean) => ({
  ...couple,
  status: 'bonded',
  relationType: couple.relationType ?? null,
  bondedAt: couple.bondedAt ?? null,
  hidden: isSelf && couple.hidden === true,
})

/** The viewer's own couples, in the server's order. */
export const ownCouples = (couples: readonly CoupleRelation[]): ListedRelation[] =>
  couples.flatMap(({ partner, ...couple }) => (partner ? [{ ...listedCouple(couple, true), partner }] : []))

/** "Partner LV4" */
export const relationTitle = (say: Say, { relationType, level }: CoupleRelation): string =>
  `${coupleTypeName(say, relationType)} LV${level ?? 1}`
