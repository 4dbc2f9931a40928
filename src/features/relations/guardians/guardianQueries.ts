import type { GuardianRelation } from '@protocol/guardians'
import { usePagedList } from '@/ui/lists/usePagedList'
import { getPairGuardians, getUserGuardians } from '../guardianApi'
import { inOrder } from './guardianRows'

// All below ['relations'], so that `relationsChanged` reaches them.

/** All between the viewer and that person, whatever has become of them. */
export const pairGuardiansQuery = (userId: string) => ({
  queryKey: ['relations', 'guardianPair', userId],
  queryFn: () => getPairGuardians(userId),
  enabled: userId !== '',
})

const FRESH_MS = 60_000

/** The foremost of those who watch over somebody, for all who show something of them. */
export const userGuardiansQuery = (userId: string) => ({
  queryKey: ['relations', 'guardians', userId],
  queryFn: async () => {
    const { guardians, hasMore } = await getUserGuardians(userId)
    return { items: inOrder(guardians), hasMore }
  },
  staleTime: FRESH_MS,
  gcTime: FRESH_MS,
  enabled: userId !== '',
})

/** All who watch over somebody, page by page. */
export const useGuardianList = (userId: string) =>
  usePagedList<GuardianRelation>({
    key: ['relations', 'guardianList', userId],
    idOf,
    enabled: userId !== '',
    async load(from) {
      const { guardians, hasMore, nextIndex } = await getUserGuardians(userId, from)
      return { rows: guardians, next: hasMore && nextIndex !== null ? nextIndex : undefined }
    },
  })

/** Two people have one relation of each type. */
const idOf = ({ partner, relateType }: GuardianRelation) => partner?._id && `${partner._id} ${relateType}`
