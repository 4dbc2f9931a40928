import type { Post } from '@protocol/feed'
import type { UserRow } from '@protocol/users'
import { useEffect, useRef, useState } from 'react'
import { getPostsByHashtag } from '@/features/feed/postsApi'
import { searchUsers } from '@/features/people/usersApi'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { isSilent } from '@/ui/sheets/failureText'

export type SearchFilter = 'all' | 'users' | 'hashtags'

type Found = { users: readonly UserRow[]; posts: readonly Post[] }
type Search = Found & {
  phase: 'none' | 'searching' | 'done'
  /** What the lists were found with. */
  text: string
}

const findPosts = (text: string) => getPostsByHashtag(text.replace('#', '').trim())

/** People first. `take` gets each list as it comes. */
async function find(
  text: string,
  filter: SearchFilter,
  isWanted: () => boolean,
  take: (part: Partial<Found>) => void,
): Promise<void> {
  if (filter !== 'hashtags') take({ users: await searchUsers(text) })
  if (filter !== 'users' && isWanted()) take({ posts: await findPosts(text) })
}

const nothing: Search = { users: [], posts: [], phase: 'none', text: '' }

/** Finds people and posts. Only the newest search fills the lists, and nothing that older words found stays among it. */
export function useSearch() {
  const t = useText('screens')
  const [found, setFound] = useState(nothing)
  /** The newest search, while it runs. */
  const latest = useRef<{ wish: string } | null>(null)
  // Whoever has left the page isn't told of it.
  useEffect(
    () => () => {
      latest.current = null
    },
    [],
  )

  function tell(message: string): void {
    dialog.tell({ title: t('common:status.error'), message, tone: 'error', icon: 'alert-circle-outline' })
  }

  async function search(words: string, filter: SearchFilter): Promise<void> {
    const text = words.trim()
    if (!text) return tell(t('search.enterSearchTerm'))
    const run = { wish: `${filter} ${text}` }
    // Whoever presses again would only wait longer.
    if (run.wish === latest.current?.wish) return
    latest.current = run
    const isLatest = () => run === latest.current
    const take = (part: Partial<Found>) => {
      if (isLatest())
        setFound((known) => ({ ...(known.text === text ? known : nothing), ...part, phase: 'searching', text }))
    }
    setFound((known) => ({ ...known, phase: 'searching' }))
    let hasFailed = false
    await find(text, filter, isLatest, take).catch((error) => {
      hasFailed = true
      if (isLatest() && !isSilent(error)) tell(t('search.failedSearch'))
    })
    if (!isLatest()) return
    latest.current = null
    // Nobody knows whether there is nothing.
    const isOpen = ({ users, posts }: Search) => hasFailed && users.length + posts.length === 0
    setFound((known) => ({ ...known, phase: isOpen(known) ? 'none' : 'done' }))
  }

  function clear(): void {
    latest.current = null
    setFound(nothing)
  }

  return { ...found, search, clear }
}
