import { call } from '@/core/calls/call'

/** Names, tiers and prices of guardians. Kept for as long as somebody is signed in. */
export const guardianConfigQuery = {
  queryKey: ['relations', 'guardianConfig'],
  queryFn: async () => (await call('GET /guardian/config')) ?? null,
  staleTime: Number.POSITIVE_INFINITY,
  gcTime: Number.POSITIVE_INFINITY,
}
