import { useSessionUser } from '@/core/session'
import { getConversations } from '@/features/chat/chatApi'
import { type Person, toPerson } from '@/features/people/toPerson'
import { type PagedListState, usePagedList } from '@/ui/lists/usePagedList'

const idOf = ({ id }: Person) => id

/** Whom somebody has written with of late. Loaded at each opening; until then the last ones stay. */
export function useRecentPeople(enabled: boolean): PagedListState<Person> {
  const viewerId = useSessionUser((user) => user?._id ?? '')
  return usePagedList<Person>({ key: ['recentPeople', viewerId], load: loadRecent, idOf, enabled })
}

const loadRecent = async () => ({
  rows: (await getConversations(1, 20)).conversations.map(({ friend }) => toPerson(friend, { byName: true })),
})
