import { getUserCouples } from './relationsApi'

/** All couples of somebody. Loaded once for each visit of their page, for all who draw something of it. */
export const couplesQuery = (userId: string) => ({
  queryKey: ['relations', 'couples', userId],
  queryFn: () => getUserCouples(userId),
  staleTime: Number.POSITIVE_INFINITY,
  enabled: userId !== '',
})
