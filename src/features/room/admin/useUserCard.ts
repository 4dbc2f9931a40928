import type { PublicProfile, Relationship } from '@protocol/users'
import { useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { queryClient } from '@/core/queryClient'
import { getUserProfile } from '@/features/profile/usersApi'

const FRESH_MS = 60_000

/** Kept as long as the viewer stays signed in. */
export const cardQuery = (userId: string) => ({
  queryKey: ['userCard', userId],
  queryFn: async () => (await getUserProfile(userId)).user,
  staleTime: FRESH_MS,
  gcTime: Number.POSITIVE_INFINITY,
})

type Opened = {
  isOpen: boolean
  /** They hide: nothing is asked, and what is kept from before goes. */
  isMasked: boolean
}

/** Somebody's profile. Opened again within a minute it asks nothing. */
export function useUserCard(userId: string, { isOpen, isMasked }: Opened) {
  useEffect(() => {
    if (isMasked) queryClient.removeQueries({ queryKey: cardQuery(userId).queryKey })
  }, [userId, isMasked])

  return useQuery({ ...cardQuery(userId), enabled: isOpen && !isMasked && userId !== '' })
}

/** Some answers still tell it in an older form. */
export const deriveFollowing = (profile: Partial<PublicProfile>): boolean =>
  profile.isFollowing === true ||
  profile.followStatus === 'following' ||
  profile.friendship?.isFollowing === true ||
  profile.relationship?.isFollowing === true

const withRelationship = (profile: PublicProfile, change: Relationship): PublicProfile => ({
  ...profile,
  isFollowing: undefined,
  followStatus: undefined,
  friendship: undefined,
  relationship: { ...profile.relationship, isFollowing: deriveFollowing(profile), ...change },
})

/** What has changed between the viewer and somebody shows on that card, however late it comes. */
export async function keepRelationship(userId: string, change: Relationship): Promise<void> {
  const { queryKey } = cardQuery(userId)
  // An answer on its way may still tell the state before.
  await queryClient.cancelQueries({ queryKey })
  queryClient.setQueryData<PublicProfile>(queryKey, (profile) => profile && withRelationship(profile, change))
}
