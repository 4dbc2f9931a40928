import { useEffect, useEffectEvent, useRef } from 'react'
import { useInFront } from '@/core/pages/useInFront'
import { i18n } from '@/i18n/i18n'
import type { TextKey } from '@/i18n/textTypes'
import { dialog } from '../sheets/dialog'
import { isSilent } from '../sheets/failureText'
import { colors } from '../theme'
import { useFailure } from '../useFailure'

/**
 * Says that a list couldn't load or go on. Nobody has to hear of it on another page: whoever comes back finds it loaded
 * anew. Gives `tell(error)`, for loads of one's own.
 */
export function useListFailure(
  { query, moreFailed }: { query: { error: unknown; isFetching: boolean }; moreFailed: boolean },
  message: TextKey<'common'>,
): (error?: unknown) => void {
  const isSeen = useInFront()
  const visit = useRef<AbortController>(null)
  const failure = useFailure(query)
  // Once an answer comes, the notice is out of date.
  const hasFailed = failure !== null
  const begin = useEffectEvent((_hasFailed: boolean) => {
    const seen = new AbortController()
    visit.current = seen
    return () => seen.abort()
  })
  useEffect(() => (isSeen ? begin(hasFailed) : undefined), [isSeen, hasFailed])

  const tell = (reason?: unknown) => {
    if (visit.current && !isSilent(reason)) tellFailure(i18n.t(message), visit.current.signal)
  }
  const failed = useEffectEvent(tell)
  useEffect(() => {
    if (failure) failed(failure)
  }, [failure])
  useEffect(() => {
    if (moreFailed) failed()
  }, [moreFailed])
  return tell
}

function tellFailure(message: string, until: AbortSignal): void {
  dialog.tell({
    title: i18n.t('status.error'),
    message,
    icon: 'alert-circle-outline',
    iconColor: colors.error,
    isNews: true,
    until,
  })
}
