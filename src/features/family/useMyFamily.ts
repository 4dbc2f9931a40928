import { useQuery } from '@tanstack/react-query'
import { queryClient } from '@/core/queryClient'
import { getMyFamily } from './familyApi'

/** The signed-in user's own family, and their place in it. */
export const myFamilyQuery = { queryKey: ['myFamily'], queryFn: getMyFamily }

export const useMyFamily = () => useQuery(myFamilyQuery)

/** After founding, joining, leaving. */
export const renewMyFamily = (): Promise<void> => queryClient.invalidateQueries({ queryKey: myFamilyQuery.queryKey })
