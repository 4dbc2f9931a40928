import { QueryClient } from '@tanstack/react-query'
import { authEvents } from './buses'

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

/** Kept answers belong to whoever was signed in. Those on show stay, or their screens would load for ever. */
const forgetKeptAnswers = () => queryClient.removeQueries({ type: 'inactive' })

authEvents.on('AUTH_LOGIN', forgetKeptAnswers)
authEvents.on('AUTH_LOGOUT', forgetKeptAnswers)
