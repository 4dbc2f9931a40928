import type { BoardCategory, BoardPeriod } from '@protocol/rankings'
import { queryOptions, useQueries, useQuery } from '@tanstack/react-query'
import { getLeaderboard } from '../rankingsApi'
import { categoryKeys, periods } from './boards'

const boardQuery = (category: BoardCategory, period: BoardPeriod) =>
  queryOptions({
    queryKey: ['leaderboard', category, period],
    queryFn: () => getLeaderboard(category, period),
  })

const all = categoryKeys.flatMap((category) => periods.map((period) => boardQuery(category, period)))

/**
 * Loads all boards, and keeps them while the page is open: whichever is chosen shows at once. Only that one is asked for
 * anew. Their answers redraw nothing.
 */
export function useAllBoards(): void {
  useQueries({
    queries: all.map((query) => ({ ...query, staleTime: Number.POSITIVE_INFINITY, notifyOnChangeProps: [] })),
  })
}

/** The chosen one, which is asked for anew. */
export const useBoard = (category: BoardCategory, period: BoardPeriod) => useQuery(boardQuery(category, period))

export type BoardQuery = ReturnType<typeof useBoard>
