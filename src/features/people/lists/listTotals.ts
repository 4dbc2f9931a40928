import { skipToken, useQuery } from '@tanstack/react-query'
import { queryClient } from '@/core/queryClient'

const keyOf = (list: string) => ['listTotal', list]

/** How many rows a list has, those included that aren't loaded yet. Kept while a page shows it. */
export const keepTotal = (list: string, total: number): void => {
  queryClient.setQueryData<number>(keyOf(list), total)
}

export const changeTotal = (list: string, by: number): void => {
  queryClient.setQueryData<number>(keyOf(list), (total = 0) => Math.max(0, total + by))
}

/** Undefined until the server has told it. */
export const useListTotal = (list: string): number | undefined =>
  useQuery<number>({ queryKey: keyOf(list), queryFn: skipToken }).data
