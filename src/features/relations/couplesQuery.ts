import type { CoupleRelation, PairStatus } from '@protocol/relations'
import { queryClient } from '@/core/queryClient'
import { getPairStatus, getUserCouples } from './relationsApi'

export type Couples = {
  /** All of theirs. */
  couples: CoupleRelation[]
  /** How they stand to the viewer. */
  status: PairStatus['status']
}

const keyOf = (userId: string) => ['relations', 'couples', userId]

/** Loaded once for each visit of somebody's page, for all who draw something of it. */
export const couplesQuery = (userId: string) => ({
  queryKey: keyOf(userId),
  async queryFn(): Promise<Couples> {
    const [couples, pair] = await Promise.all([getUserCouples(userId), getPairStatus(userId).catch(() => null)])
    const status = pair?.status ?? knownStatus(userId) ?? 'none'
    return { couples, status }
  },
  staleTime: Number.POSITIVE_INFINITY,
  enabled: userId !== '',
})

const knownStatus = (userId: string) => queryClient.getQueryData<Couples>(keyOf(userId))?.status

/** What has just been agreed shows at once. */
export const changeStatus = (userId: string, status: Couples['status']) =>
  queryClient.setQueryData<Couples>(keyOf(userId), (known) => known && { ...known, status })

export const reloadCouples = (userId: string) => queryClient.invalidateQueries({ queryKey: keyOf(userId) })
