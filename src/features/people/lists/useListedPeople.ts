import { useEffect, useState } from 'react'
import { type SocketHandlers, useSocketEvents } from '@/core/connection/useSocketEvents'
import { useMissed } from '@/core/pages/useMissed'
import { pause } from '@/core/pause'
import { queryClient } from '@/core/queryClient'
import { useSessionUser } from '@/core/session'
import { oneAtATime } from '@/core/useResync'
import type { PagedRows } from '@/ui/lists/pagedRows'
import { type PagedListState, usePagedList } from '@/ui/lists/usePagedList'
import {
  changeListed,
  changeRoom,
  comeOnline,
  goOffline,
  idOfListed,
  type ListedPerson,
  type PeopleKind,
} from './listedPeople'
import { changeTotal } from './listTotals'
import { loadFirst, loadPeople, type Place, peopleKey } from './peoplePages'

const PAUSE_MS = 2000

export type ListedPeople = PagedListState<ListedPerson> & {
  /** Shows at once that the viewer follows them, or no longer. */
  setFollowing: (userId: string, on: boolean) => void
  /** Takes somebody out. Gives the way back, for a refusal. */
  drop: (userId: string | undefined) => () => void
  /** Loads all rows on show anew. */
  lookAgain: () => unknown
}

/** One of the own lists of people, kept true while its page is open. */
export function useListedPeople(kind: PeopleKind): ListedPeople {
  const viewerId = useSessionUser((user) => user?._id ?? '')
  const key = peopleKey(kind, viewerId)
  const list = usePagedList<ListedPerson, Place>({
    key,
    load: (place) => loadPeople(kind, viewerId, place),
    idOf: idOfListed,
    enabled: viewerId !== '',
    // `lookAgain` loads all that is on show.
    staleTime: Number.POSITIVE_INFINITY,
  })
  const { update, merge, refresh } = list
  const known = () => queryClient.getQueryData<PagedRows<ListedPerson, Place>>(key)

  /** All rows on show anew. Nobody hears of a failure: what is there stays, and it gives false. */
  async function lookAgain() {
    // The first answer may lack whoever has come since it was asked for.
    if (!known() && !(await refresh())) return false
    const before = known()
    if (!before) return false
    const ids = new Set(before.rows.map(idOfListed))
    const ask = async () => ({ rows: await loadFirst(kind, viewerId, before.end ? ids.size : undefined) })
    // What was loaded meanwhile stays, too.
    const isLater = (listed: ListedPerson) => !ids.has(idOfListed(listed))
    return merge(ask, (latest, people) => distinct([...people, ...latest.filter(isLater)])).catch(() => false)
  }
  useMissed(lookAgain)
  // New followers come in swarms, and rows that move all the time take no press.
  const [{ run: lookSoon, stop }] = useState(() => oneAtATime(() => Promise.allSettled([lookAgain(), pause(PAUSE_MS)])))
  useEffect(() => stop, [stop])

  const drop = (userId: string | undefined) => {
    const rows = known()?.rows ?? []
    const gone = rows.find(({ person }) => person.id === userId)
    update((people) => people.filter(({ person }) => person.id !== userId))
    if (!gone) return () => {}
    changeTotal(kind, -1)
    return () => {
      update((people) => distinct(people.toSpliced(rows.indexOf(gone), 0, gone)))
      changeTotal(kind, 1)
    }
  }

  const handlers: Record<PeopleKind, SocketHandlers> = {
    followers: {
      user_followed: ({ targetUserId }) => (targetUserId === viewerId ? lookSoon('reconnect') : undefined),
      user_unfollowed({ followerId, targetUserId }) {
        if (targetUserId !== viewerId) return
        drop(followerId)
        // They may have stood on a later page, and their number may be on its way.
        lookSoon('reconnect')
      },
    },
    following: {},
    friends: {
      user_online: ({ userId }) => update(changeListed(userId, comeOnline)),
      user_offline: (event) => update(changeListed(event.userId, goOffline(event))),
      user_room_status_changed: (event) => update(changeListed(event.userId, changeRoom(event))),
      friend_request_accepted: lookAgain,
    },
  }
  useSocketEvents(handlers[kind])

  return {
    ...list,
    setFollowing: (userId, on) => update(changeListed(userId, (listed) => ({ ...listed, isFollowing: on }))),
    drop,
    lookAgain,
  }
}

function distinct(people: readonly ListedPerson[]): readonly ListedPerson[] {
  const known = new Set<string>()
  return people.filter(({ person }) => !known.has(person.id) && known.add(person.id))
}
