import { useQuery } from '@tanstack/react-query'
import { queryClient } from '@/core/queryClient'
import { useMissed } from '@/core/useMissed'
import { getActiveRequests } from '@/features/auth/authApi'
import type { ActionOptions } from '@/ui/runAction'
import { useAction } from '@/ui/useAction'
import { type OwnRequests, readOpenRequests } from './accountRequests'

const queryKey = ['openRequests']

const none: OwnRequests = { deletion: null, dataExport: null }

/** What somebody has asked for, and the staff or the calendar still have to settle. */
export function useOpenRequests(): OwnRequests & { isLoading: boolean } {
  const { data, error, isPending, refetch } = useQuery({
    queryKey,
    queryFn: async () => readOpenRequests(await getActiveRequests()),
  })
  // After a failure the page may offer what has been asked for long ago.
  useMissed(() => error && refetch())
  return { ...(data ?? none), isLoading: isPending }
}

type RequestOptions<Arg> = Pick<ActionOptions<Arg, unknown>, 'ask' | 'send' | 'done'> & {
  failed: (error: unknown) => unknown
}

/** The frame of whatever changes an open request. */
export const useRequest = <Arg = void>(options: RequestOptions<Arg>) =>
  useAction<Arg>({
    ...options,
    refresh: [queryKey],
    failed(error) {
      options.failed(error)
      // Perhaps only the answer was lost, or the staff have decided meanwhile.
      queryClient.invalidateQueries({ queryKey })
    },
  })
