import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { wholeList } from '@/ui/lists/wholeList'
import { useFailureNotice } from '@/ui/sheets/useFailureNotice'
import { staffFailure } from '../staffNotices'
import { foundQuery } from './userQueries'

/** People, found when told to. A search that fails leaves those of the last one on show. */
export function useFoundUsers() {
  const [wanted, setWanted] = useState('')
  const [found, setFound] = useState('')
  const query = useQuery(foundQuery(wanted))
  const before = useQuery({ ...foundQuery(found), enabled: false })
  useFailureNotice(query, { ...staffFailure, fallback: 'Arama başarısız' })
  if (query.data && found !== wanted) setFound(wanted)

  return {
    /** False before the first search. */
    isAsked: wanted !== '',
    list: wholeList(query.isLoading ? undefined : (query.data ?? before.data), query, ({ _id }) => _id),
    search(next: string) {
      if (!next) return
      if (next === wanted) query.refetch()
      else setWanted(next)
    },
  }
}
