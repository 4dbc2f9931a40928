import type { StoreItem } from '@protocol/mall'
import { grouped } from '@/core/numbers'
import { queryClient } from '@/core/queryClient'
import { numberOf } from '@/core/records'
import { unasked } from '@/core/unasked'
import type { SpendOptions } from '@/features/wallet/spend'
import { useSpend } from '@/features/wallet/useSpend'
import { i18n } from '@/i18n/i18n'
import type { Question } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { isFreeItem } from './shop/mallItems'
import { buyStoreItem } from './storeApi'
import { storeQuery } from './useStoreItems'
import { useTruePrice } from './useTruePrice'

type Bought = Awaited<ReturnType<typeof buyStoreItem>>

/** As for `useSpend`, with what the shop says of the item now. */
type PurchaseOptions = Omit<SpendOptions<StoreItem, Bought>, 'what' | 'price' | 'send'> & {
  /** Said when the price can't be had. */
  title: string
}

/** What the shop asks for it now. */
export const useItemPrice = ({ _id, type }: StoreItem, title: string) =>
  useTruePrice(async () => {
    const answer = queryClient.fetchQuery(storeQuery(type))
    // It is told here: the mall behind would say the same once more.
    unasked(answer)
    return (await answer).find((now) => now._id === _id)
  }, title)

export const priceOf = (item: StoreItem) => (isFreeItem(item) ? undefined : item.coinPrice)

export const hasPriceOf = (shown: StoreItem, now: StoreItem) => numberOf(priceOf(shown)) === numberOf(priceOf(now))

/** Buys something of the shop. Without `ask` one press does it, unless it no longer costs what it did on the page. */
export function useStorePurchase(item: StoreItem, { title, ...options }: PurchaseOptions) {
  const purchase = useSpend<StoreItem, Bought>({
    what: item._id,
    price: priceOf,
    ask: (now) => (hasPriceOf(item, now) ? null : buyQuestion(now)),
    send: () => buyStoreItem(item._id),
    ...options,
  })
  const { run: withPrice, busy: isLooking } = useItemPrice(item, title)
  return { run: () => withPrice(purchase.run), busy: isLooking || purchase.busy }
}

export function buyQuestion(item: StoreItem): Question {
  const t = i18n.bind('screens')
  const { name = '', coinPrice } = item
  const coins = grouped(coinPrice)
  const words = isFreeItem(item)
    ? { title: t('mall.confirmClaim'), message: t('mall.claimConfirm', { item: name }), yes: t('mall.claim') }
    : {
        title: t('mall.confirmBuy'),
        message: t('mall.buyConfirm', { item: name, price: (say) => say('supportChat.ctx.coins', { coins }) }),
        yes: t('mall.buy'),
      }
  return { ...words, icon: 'bag-outline', iconColor: colors.success, no: t('mall.cancel') }
}
