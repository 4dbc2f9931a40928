import { useQuery } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useState } from 'react'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import type { PaymentSupportContext } from '@/core/pages/routes'
import { useStoreValue } from '@/core/valueStore'
import { useLanguage } from '@/i18n/useText'
import { useAction } from '@/ui/useAction'
import { getSupportFaq } from '../supportApi'
import { ownSupportChat } from './supportChat'
import { tellNotSent } from './tellNotSent'
import { useSupportThread } from './useSupportThread'

/** The own chat with support, for the page that shows it. Each new `context` takes the place of the last one. */
export function useSupportChat(context?: PaymentSupportContext) {
  const [chat] = useState(() => ownSupportChat(''))
  useEffect(() => context && chat.attachContext(context), [chat, context])
  const shown = useSupportThread(chat.thread)
  const state = useStoreValue(chat.state)
  useSocketEvents(chat.events)

  const lang = useLanguage().slice(0, 2)
  const faq = useQuery({ queryKey: ['supportFaq', lang], queryFn: () => getSupportFaq(lang) })
  const categories = faq.data ?? []
  // What keeps the chat from coming mostly keeps the questions, too. They follow with its next load.
  const isComplete = !shown.query.isFetching && !shown.query.error
  const askAgain = useEffectEvent(() => faq.data?.length === 0 && faq.refetch())
  useEffect(() => {
    if (isComplete) void askAgain()
  }, [isComplete])
  // The assistant answers in the language of the page.
  const renew = useEffectEvent((_lang: string) => shown.isLoaded && chat.thread.catchUp())
  useEffect(() => void renew(lang), [lang])

  const failed = tellNotSent
  const ask = useAction({ send: (faqId: string) => chat.ask(faqId, lang), failed })
  const connect = useAction({ send: chat.connect, failed })
  const stage = state.session?.stage

  return {
    chat,
    shown,
    ...state,
    stage,
    lang,
    categories,
    /** Chat and questions have come. */
    isReady: shown.isLoaded && !faq.isPending,
    agent: stage === 'human' ? ('there' as const) : stage === 'queue' ? ('waited for' as const) : undefined,
    ask,
    connect,
    /** Something is on its way to support. */
    isBusy: ask.busy || shown.lines.some(({ status }) => status === 'sending'),
  }
}
