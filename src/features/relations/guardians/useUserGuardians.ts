import { useQuery } from '@tanstack/react-query'
import { guardianConfigQuery } from '../guardianConfig'
import { userGuardiansQuery } from './guardianQueries'
import type { KnownGuardian } from './guardianRows'

/** Who watches over somebody, the foremost first, and how the server names what they are. */
export function useUserGuardians(userId: string) {
  const { data: config } = useQuery(guardianConfigQuery)
  const query = useQuery(userGuardiansQuery(userId))
  const { items = nobody, hasMore = false } = query.data ?? {}
  return { items, hasMore, config, query }
}

const nobody: readonly KnownGuardian[] = []
