import type { RelationPartner } from '@protocol/relations'
import { useQuery } from '@tanstack/react-query'
import { go } from '@/core/pages/navigation'
import { useSessionUser } from '@/core/session'
import { useShownProfile } from '@/features/people/ShownProfile'
import type { ListedRelation } from './relationList'
import { pairStatusQuery } from './relationQueries'

/** The sheet of a profile where the viewer's bond with that person is upgraded. */
export const UPGRADE_SHEET = 'coupleUpgrade'

type Presses = {
  openCard: (relation: ListedRelation) => void
  /** Where a picture leads elsewhere than its card. */
  openAvatar?: (relation: ListedRelation) => void
  /** To what is between the viewer and the person of the page. Not on the own one. */
  bind?: () => void
}

/** Where the relations on somebody's profile lead. */
export function useRelationPresses(): Presses {
  const { userId, profile, isSelf, open } = useShownProfile()
  const viewerId = useSessionUser((user) => user?._id)
  const { data: pair } = useQuery({ ...pairStatusQuery(userId), enabled: !isSelf, refetchOnMount: false })

  const openProfile = ({ partner }: ListedRelation) => go('UserProfile', { userId: partner._id })
  if (isSelf) return { openCard: ({ partner }) => openPair(partner), openAvatar: openProfile }

  const openBond = (isBonded: boolean) =>
    isBonded ? open(UPGRADE_SHEET) : openPair({ _id: userId, ...partnerOf(profile) })
  return {
    openCard: (relation) =>
      relation.partner._id === viewerId ? openBond(relation.status === 'bonded') : openProfile(relation),
    bind: () => openBond(pair?.status === 'bonded'),
  }
}

type Faces = Omit<RelationPartner, '_id'>

/** Of a profile, what couples show. */
export const partnerOf = (profile: Faces | undefined): Faces => ({
  username: profile?.username,
  profilePicture: profile?.profilePicture,
  equippedFrameUrl: profile?.equippedFrameUrl,
})

/** The page of the viewer and that person. */
export const openPair = ({ _id: userId, username: userName, profilePicture: userAvatar = '' }: RelationPartner) =>
  go('Relationship', { userId, userName, userAvatar })
