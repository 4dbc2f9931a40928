import type { GiftItem } from '@protocol/gifts'
import { useState } from 'react'
import { preCacheMedia } from '@/platform/storage/mediaCache'
import { giftIdOf, useGiftList, useGiftTabs } from './catalogue'

/** What the panel shows, and what is chosen of it. Stays as it was left when the panel closes. */
export function useGiftChoice(isOpen: boolean) {
  const { tabs, categories, isLoading } = useGiftTabs(isOpen)
  const [wanted, setWanted] = useState<{ tab?: string; categoryId?: string; giftId?: string }>({})
  const tab = tabs.find((key) => key === wanted.tab) ?? tabs[0] ?? ''
  const { categoryId, giftId } = wanted
  const list = useGiftList(tab, categoryId, isOpen && !isLoading)

  const openCategory = (next?: string) => next !== categoryId && setWanted({ tab, categoryId: next })

  return {
    tabs,
    tab,
    isLoading,
    list,
    categories: tab === 'event' ? categories : [],
    categoryId,
    gift: giftId === undefined ? undefined : list.data?.find((gift) => giftIdOf(gift) === giftId),
    // What another list holds is chosen anew.
    openTab: (next: string) => (next === tab ? openCategory() : setWanted({ tab: next })),
    openCategory,
    choose(next: GiftItem) {
      setWanted({ tab, categoryId, giftId: giftIdOf(next) })
      // Its effect starts without a wait then.
      preCacheMedia(next.animationUrl || next.imageUrl || '')
    },
  }
}

export type GiftChoice = ReturnType<typeof useGiftChoice>
