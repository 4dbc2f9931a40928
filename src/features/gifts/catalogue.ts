import type { GiftCategory, GiftItem } from '@protocol/gifts'
import { useQuery } from '@tanstack/react-query'
import { call } from '@/core/calls/call'
import { isRecord, recordsIn } from '@/core/records'
import { getWeeklyStarGiftStars } from '@/features/rankings/weeklyStar'

/** Those that every service has, in the order in which they stand. */
export const DEFAULT_GIFT_TABS = ['event', 'hot', 'customized', 'privilege']

/** Tabs that nobody here has heard of come last, as the server has them. */
export function tabsIn(answer: unknown): string[] {
  const keys = Object.keys(groupsIn(answer))
  if (keys.length === 0) return DEFAULT_GIFT_TABS
  return [...DEFAULT_GIFT_TABS.filter((key) => keys.includes(key)), ...keys.filter((key) => !isDefault(key))]
}

const isDefault = (key: string) => DEFAULT_GIFT_TABS.includes(key)

const groupsIn = (answer: unknown) => (isRecord(answer) && isRecord(answer.tabs) ? answer.tabs : {})

/** Of the tab "event". */
export const categoriesIn = (answer: unknown): GiftCategory[] =>
  recordsIn(groupsIn(answer).event).filter(({ isActive }) => isActive === true) as GiftCategory[]

export const giftIdOf = (gift: GiftItem): string => gift._id || gift.id || ''

/** The answer is the list, or holds it. What has no id can't be given. */
export const giftsIn = (answer: unknown): GiftItem[] =>
  (recordsIn(isRecord(answer) ? answer.gifts : answer) as GiftItem[])
    .filter(giftIdOf)
    .map((gift) => ({ ...gift, coinPrice: Number(gift.coinPrice) || 0 }))

/** Asked once for each panel. When that fails, the usual tabs stand there, and the next opening asks again. */
export function useGiftTabs(isOpen: boolean) {
  const { data, isLoading } = useQuery({
    queryKey: ['gifts', 'tabs'],
    queryFn: async () => (await call('GET /mall/gifts/tabs')) ?? {},
    enabled: isOpen,
    staleTime: Number.POSITIVE_INFINITY,
  })
  return { tabs: tabsIn(data), categories: categoriesIn(data), isLoading }
}

const KEPT_MS = 300_000

/** Stars for the week's gifts, by gift. */
export function useGiftStars(isOpen: boolean): ReadonlyMap<string, number> {
  const { data } = useQuery({
    queryKey: ['gifts', 'stars'],
    queryFn: getWeeklyStarGiftStars,
    enabled: isOpen,
    staleTime: KEPT_MS,
  })
  return data ?? noStars
}

const noStars = new Map<string, number>()

/** What a tab sells, or one of its categories. A list seen before shows at once, while it loads anew. */
export function useGiftList(tab: string, categoryId: string | undefined, isOpen: boolean) {
  return useQuery({
    queryKey: ['gifts', 'list', tab, categoryId],
    queryFn: async () => giftsIn(await call('GET /mall/gifts', { tab, ...(categoryId && { categoryId }) })),
    enabled: isOpen,
    gcTime: KEPT_MS,
  })
}
