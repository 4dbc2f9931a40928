import type { UserRow } from '@protocol/users'
import { useEffect, useRef, useState } from 'react'
import { searchUsers } from '@/features/people/usersApi'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { personWithId } from './rewardItems'

type Search = { id: string; isOver: boolean; person?: UserRow }

const find = (id: string) => searchUsers(id).then((hits) => personWithId(hits, id))

/** Finds somebody by what they type. An answer counts only while its ID still stands in the field. */
export function useIdSearch() {
  const t = useText('screens')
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
    if ('error' in answer)
      dialog.fail(answer.error, { title: t('mall.error'), fallback: t('common:messages.searchFailed') })
    else if (!answer.person) {
      const look = { icon: 'search-outline', iconColor: colors.textMuted } as const
      dialog.tell({ title: t('common:messages.notFound'), message: t('rewardCenter.notFoundMsg'), ...look })
    }
  }

  return { typed, type, search, canSearch: id !== '', isSearching: current?.isOver === false, person: current?.person }
}
