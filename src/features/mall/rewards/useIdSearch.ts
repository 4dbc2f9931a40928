import type { UserRow } from '@protocol/users'
import { useEffect, useRef, useState } from 'react'
import { searchUsers } from '@/features/people/usersApi'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { personWithId } from './rewardItems'
import { useRewardText } from './useRewardText'

type Search = { id: string; isOver: boolean; person?: UserRow }

const find = (id: string) => searchUsers(id).then((hits) => personWithId(hits, id))

/** Finds somebody by what they type. An answer counts only while its ID still stands in the field. */
export function useIdSearch() {
  const text = useRewardText()
  const [typed, setTyped] = useState('')
  const [latest, setLatest] = useState<Search | null>(null)
  const wanted = useRef('')
  // Whoever has closed the sheet isn't told of it.
  useEffect(
    () => () => {
      wanted.current = ''
    },
    [],
  )

  const id = typed.trim()
  const current = latest?.id === id ? latest : null

  function type(next: string): void {
    wanted.current = next.trim()
    setTyped(next)
    setLatest(null)
  }

  async function search(): Promise<void> {
    if (!id || current?.isOver === false) return
    setLatest({ id, isOver: false })
    const answer = await find(id).then(
      (person) => ({ person }),
      (error: unknown) => ({ error }),
    )
    if (wanted.current !== id) return
    setLatest({ id, isOver: true, ...('person' in answer && answer) })
    if ('error' in answer) dialog.fail(answer.error, { title: text('error'), fallback: 'Arama başarısız' })
    else if (!answer.person) {
      const look = { icon: 'search-outline', iconColor: colors.textMuted } as const
      dialog.tell({ title: text('notFound'), message: text('notFoundMsg'), ...look })
    }
  }

  return { typed, type, search, canSearch: id !== '', isSearching: current?.isOver === false, person: current?.person }
}
