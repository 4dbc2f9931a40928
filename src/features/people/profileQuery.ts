import { ApiError } from '@protocol/apiError'
import type { PublicProfile, Relationship } from '@protocol/users'
import { useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { queryClient, readAnew } from '@/core/queryClient'
import { changeProfile, type PersonEvent, withRelationship } from './relationship'
import { getUserProfile } from './usersApi'

const FRESH_MS = 60_000
const PROFILES = 'userProfile'

/** Somebody's profile, shared by their page and their card in rooms. Kept as long as the viewer stays signed in. */
export const profileQuery = (userId: string, { isVisit = false } = {}) => ({
  queryKey: [PROFILES, userId],
  // Ends with the page: whoever opens it again needn't wait for an answer that got lost.
  queryFn: async ({ signal }: { signal: AbortSignal }): Promise<PublicProfile> => {
    const answer = await getUserProfile(userId, isVisit, signal)
    if (!answer?.user) throw new ApiError('refused', '', { error: 'USER_NOT_FOUND' })
    return answer.user
  },
  staleTime: FRESH_MS,
  gcTime: Number.POSITIVE_INFINITY,
})

type Opened = {
  isOpen: boolean
  /** They hide: nothing is asked, and what is kept from before goes. */
  isMasked: boolean
}

/** For the card in rooms. Opened again within a minute it asks nothing. */
export function useUserCard(userId: string, { isOpen, isMasked }: Opened) {
  const query = useQuery({ ...profileQuery(userId), enabled: isOpen && !isMasked && userId !== '' })

  useEffect(() => {
    // Their page may still lie below the room, and shows them by name.
    if (isMasked) queryClient.removeQueries({ queryKey: profileQuery(userId).queryKey, type: 'inactive' })
  }, [userId, isMasked])

  return query
}

/**
 * Changes what is known of somebody, on page and card. An answer on its way may still tell the state before:
 * it is asked for once more.
 */
export async function changeKnown(userId: string, change: (profile: PublicProfile) => PublicProfile): Promise<void> {
  const { queryKey } = profileQuery(userId)
  const state = queryClient.getQueryState<PublicProfile>(queryKey)
  if (!state?.data) return

  const isAsking = state.fetchStatus === 'fetching'
  // No older and no younger than before: whoever looks next asks when it was due anyway.
  queryClient.setQueryData(queryKey, change(state.data), { updatedAt: isAsking ? 0 : state.dataUpdatedAt })
  if (isAsking) await askAnew(userId)
}

/** For whoever is on show. Nobody hears of a failure: what is there stays. */
export const askAnew = (userId: string): Promise<boolean> => readAnew([profileQuery(userId).queryKey])

/** What has changed between the viewer and somebody shows everywhere, however late it comes. */
export const keepRelationship = (userId: string, change: Relationship): Promise<void> =>
  changeKnown(userId, (profile) => withRelationship(profile, change))

/** A live event, for all whose profile is known. */
export function tellProfiles(event: PersonEvent, viewerId: string): void {
  const known = queryClient.getQueriesData<PublicProfile>({ queryKey: [PROFILES] })
  for (const [[, userId], profile] of known) {
    if (!profile || changeProfile(profile, event, viewerId) === profile) continue
    void changeKnown(userId as string, (latest) => changeProfile(latest, event, viewerId))
  }
}
