import { call } from '@/core/calls/call'
import { numberOf, recordsIn } from '@/core/records'

/** Names, tiers and prices of guardians. Kept for as long as somebody is signed in. */
export const guardianConfigQuery = {
  queryKey: ['relations', 'guardianConfig'],
  async queryFn() {
    const config = await call('GET /guardian/config')
    if (!config) return null
    const levels = recordsIn(config.levels).map(({ level, val }) => ({ level: numberOf(level), val: numberOf(val) }))
    // Tokens stay where they are: their places are their numbers.
    return { ...config, relateTypes: recordsIn(config.relateTypes), levels }
  },
  staleTime: Number.POSITIVE_INFINITY,
  gcTime: Number.POSITIVE_INFINITY,
}
