import { keptAWhile } from '@/core/queryClient'
import { getCpUpgradeConfig } from './cpUpgradeApi'
import { getCloseFriends, getPairStatus, getRelationshipDailyTasks, getRelationshipDetail } from './relationsApi'

// All below ['relations'], so that `relationsChanged` reaches them.

/** Their heat with the viewer, and whether the two are a couple. */
export const pairStatusQuery = (userId: string) => ({
  queryKey: ['relations', 'status', userId],
  queryFn: () => getPairStatus(userId),
})

/** Everything on the page of the viewer and that person. */
export const detailQuery = (userId: string) => ({
  queryKey: ['relations', 'detail', userId],
  queryFn: () => getRelationshipDetail(userId),
})

export const tasksQuery = (userId: string) => ({
  queryKey: ['relations', 'tasks', userId],
  queryFn: () => getRelationshipDailyTasks(userId),
})

/** What the two can buy for their bond. */
export const upgradeQuery = (userId: string) => ({
  queryKey: ['relations', 'upgrade', userId],
  queryFn: () => getCpUpgradeConfig(userId),
})

const FRESH_MS = 60_000

/** Somebody's closest, whether a couple or not. */
export const closeFriendsQuery = (userId: string) => ({
  ...keptAWhile,
  queryKey: ['relations', 'close', userId],
  queryFn: () => getCloseFriends(userId),
  staleTime: FRESH_MS,
})
