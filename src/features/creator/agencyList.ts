import type { ListedAgency } from '@protocol/creator'
import { queryOptions } from '@tanstack/react-query'
import { recordsIn } from '@/core/records'
import { plainText } from '@/ui/text/plainText'
import { getAgencyList } from './creatorApi'

export const agencyListQuery = queryOptions({
  queryKey: ['agencies', 'list'],
  queryFn: async () => recordsIn((await getAgencyList())?.agencies),
})

/** Some agencies have only one of their two ids. */
export const keyOf = ({ agencyId, _id }: ListedAgency): string => agencyId ?? _id ?? ''

/** Whether this id is one of the agency's. Without an id it is nobody's. */
export const isCalled = ({ agencyId, _id }: ListedAgency, id: string | undefined): boolean =>
  Boolean(id) && (agencyId === id || _id === id)

/** Found by its own name, or by its owner's. */
export const matching = (agencies: readonly ListedAgency[], search: string): readonly ListedAgency[] => {
  const wanted = plainText(search)
  return agencies.filter(({ agencyName, ownerName }) =>
    [agencyName, ownerName].some((name) => plainText(name ?? '').includes(wanted)),
  )
}
