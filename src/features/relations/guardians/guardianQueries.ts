import type { GuardianRelation } from '@protocol/guardians'
import { queryClient } from '@/core/queryClient'
import type { Page } from '@/ui/lists/pagedRows'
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

type GuardianRows = Page<GuardianRelation, number>

/** All who watch over somebody, page by page. */
export function useGuardianList(userId: string) {
  const key = ['relations', 'guardianList', userId]
  const known = () => queryClient.getQueryData<GuardianRows>(key)?.rows.length ?? 0
  return usePagedList<GuardianRelation>({
    key,
    idOf,
    enabled: userId !== '',
    load: (from) => (from === undefined ? loadAnew(userId, known()) : loadPage(userId, from)),
  })
}

/** Two people have one relation of each type. */
const idOf = ({ partner, relateType }: GuardianRelation) => partner?._id && `${partner._id} ${relateType}`

async function loadPage(userId: string, from: number): Promise<GuardianRows> {
  const { guardians, hasMore, nextIndex } = await getUserGuardians(userId, from)
  return { rows: guardians, next: hasMore && nextIndex !== null ? nextIndex : undefined }
}

/** As far as it was loaded before, so that whoever has scrolled down stays there. */
async function loadAnew(userId: string, count: number, from = 0): Promise<GuardianRows> {
  const { rows, next } = await loadPage(userId, from)
  if (next === undefined || rows.length === 0 || rows.length >= count) return { rows, next }
  const rest = await loadAnew(userId, count - rows.length, next)
  return { rows: [...rows, ...rest.rows], next: rest.next }
}
