import { QueryClient, type QueryKey } from '@tanstack/react-query'
import { authEvents } from './buses'
import { clearSharedGets } from './calls/sharedGets'
import { unasked } from './unasked'

/**
 * Every screen loads afresh and shows its failures at once.
 * A query whose answer is worth keeping names its own `staleTime` and `gcTime`.
 */
export const queryClient = new QueryClient({
  defaultOptions: {
    // "always": the device's own idea of being offline is often wrong, a call knows better.
    queries: { retry: false, refetchOnWindowFocus: false, refetchOnReconnect: false, gcTime: 0, networkMode: 'always' },
    mutations: { retry: false, networkMode: 'always' },
  },
})

/** For pages that people go to and fro between: what was there is there again at once, and loads anew. */
export const keptAWhile = { gcTime: 5 * 60_000 }

/** Queries, or whatever else loads a page anew. That gives false when it couldn't. */
export type Refresh = readonly QueryKey[] | (() => unknown)

/** Loads anew, quietly, and tells whether everything on show is true now. Never fails: what is there stays then. */
export async function readAnew(refresh: Refresh): Promise<boolean> {
  // What was asked for while something was being changed may tell the state before.
  clearSharedGets()
  if (typeof refresh === 'function') {
    try {
      return (await refresh()) !== false
    } catch {
      return false
    }
  }
  const answers = refresh.map((queryKey) => queryClient.invalidateQueries({ queryKey }))
  const shown = refresh.flatMap((queryKey) => queryClient.getQueryCache().findAll({ queryKey, type: 'active' }))
  for (const { promise } of shown) unasked(promise)
  await Promise.all(answers)
  return shown.every(({ state }) => state.status === 'success')
}

/** After a change of what is known: an answer on its way may be older, and is asked for once more. */
export function askOnceMore(queryKey: QueryKey): void {
  if (queryClient.isFetching({ queryKey })) void queryClient.invalidateQueries({ queryKey })
}

/** All but those on show: their screens would load for ever. */
export function forgetKeptAnswers(): void {
  clearSharedGets()
  queryClient.removeQueries({ type: 'inactive' })
}

// They belong to whoever was signed in.
authEvents.on('AUTH_LOGIN', forgetKeptAnswers)
authEvents.on('AUTH_LOGOUT', forgetKeptAnswers)
