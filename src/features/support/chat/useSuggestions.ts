import type { SupportFaqItem } from '@protocol/support'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useAfter } from '@/core/useAfter'
import { suggestSupportFaq } from '../supportApi'

const MIN_LENGTH = 3
const QUIET_MS = 400

/** Questions whose answer somebody may be looking for while they type. */
export function useSuggestions(text: string, lang: string, isWanted: boolean): readonly SupportFaqItem[] {
  const typed = text.trim()
  const isAsked = isWanted && typed.length >= MIN_LENGTH
  const [asked, setAsked] = useState('')
  // What was found for an earlier message says nothing of the next one.
  if (!isAsked && asked) setAsked('')
  useAfter(isAsked && QUIET_MS, () => setAsked(typed), typed)

  const { data = [] } = useQuery({
    queryKey: ['supportSuggestions', lang, asked],
    queryFn: () => suggestSupportFaq(asked, lang),
    enabled: asked !== '',
    // While they type on, what was found for the beginning stays.
    placeholderData: (found: SupportFaqItem[] | undefined, last) =>
      last && asked.startsWith(String(last.queryKey[2])) ? found : undefined,
  })
  return asked ? data : []
}
