import { useQuery } from '@tanstack/react-query'
import { recordsIn } from '@/core/records'
import { getActiveCountries, getUserActiveRoom } from '@/features/visit/roomsApi'
import { bannersQuery, FRESH_MS, feedBannersQuery } from './homeQueries'

/** What stands around the rooms. A failure says nothing, and what was there before stays. */
export function useHomeExtras() {
  const top = useQuery(bannersQuery())
  const bottom = useQuery({
    ...feedBannersQuery,
    // The upper ones are seen first.
    enabled: top.data !== undefined,
  })
  const countries = useQuery({
    queryKey: ['home', 'countries'],
    queryFn: async () =>
      recordsIn((await getActiveCountries())?.countries)
        .map(({ country }) => country)
        .filter(Boolean),
    staleTime: FRESH_MS,
  })
  const ownRoom = useQuery({ queryKey: ['home', 'ownRoom'], queryFn: getUserActiveRoom })

  return {
    topBanners: top.data ?? [],
    bottomBanners: bottom.data ?? [],
    activeCountries: countries.data ?? [],
    hasOwnRoom: ownRoom.data?.hasActiveRoom ?? false,
    refresh() {
      top.refetch().then(({ isSuccess }) => {
        if (isSuccess) bottom.refetch()
      })
      countries.refetch()
      ownRoom.refetch()
    },
  }
}
