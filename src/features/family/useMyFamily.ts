import { useQuery } from '@tanstack/react-query'
import { queryClient } from '@/core/queryClient'
import { getUserFamily } from './familyApi'
import { readMyFamily } from './membershipEnd'

/** The signed-in user's own family, and their place in it. */
export const myFamilyQuery = { queryKey: ['myFamily'], queryFn: readMyFamily }

export const useMyFamily = () => useQuery(myFamilyQuery)

/** The family that shows beside somebody: on their profile, or as a room's host. */
export const userFamilyQuery = (userId: string) => ({
  queryKey: [USER_FAMILY, userId],
  queryFn: () => getUserFamily(userId),
  enabled: userId !== '',
})

const USER_FAMILY = 'userFamily'

/** After founding, joining, leaving. */
export const renewMyFamily = async (): Promise<void> => {
  // The own one shows there too.
  void queryClient.invalidateQueries({ queryKey: [USER_FAMILY] })
  await queryClient.invalidateQueries({ queryKey: myFamilyQuery.queryKey })
}
