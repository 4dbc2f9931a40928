import { useQuery } from '@tanstack/react-query'
import { getPartyConfig } from './partiesApi'

/** Fees and limits. Null when the service has none to tell. */
export const usePartyConfig = () =>
  useQuery({ queryKey: ['partyConfig'], queryFn: async () => (await getPartyConfig()) ?? null })
