import type { StoreItem } from '@protocol/mall'
import { queryClient } from '@/core/queryClient'
import { serverNow } from '@/core/serverClock'
import { i18n } from '@/i18n/i18n'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { readMessageRights, setMessageRights } from '../messageRights'
import { inventoryQuery, mallKeys } from '../useStoreItems'
import { buyQuestion, useStorePurchase } from '../useStorePurchase'
import { ItemOnSelf, isForSelf } from './ItemOnSelf'
import { copyOf, isFreeItem, isPackType, type MallItem } from './mallItems'
import { shortOfCoins } from './shortOfCoins'

/** Of their picture, in a notice. */
const PICTURE = 76

/** Buys something of the mall, or claims it when it is free. `wear` puts the new copy on, where that can be done. */
export function useBuyItem(item: MallItem, wear?: (copyId: string) => unknown) {
  const t = useText('screens')
  const { _id, type } = item
  const failureOf = (now: StoreItem) => t(isFreeItem(now) ? 'mall.claimingFailed' : 'mall.buyingFailed')
  const art = (isForSelf(item) || type === 'car') && <ItemOnSelf item={item} size={PICTURE} />
  return useStorePurchase(item, {
    title: failureOf(item),
    short: shortOfCoins,
    ask: (now) => ({ ...buyQuestion(now), art: art || undefined }),
    refresh: mallKeys(type),
    async done({ quota }) {
      if (isPackType(type)) setMessageRights(type, quota)
      const news = { title: t('mall.success'), message: gained(item) }
      const copy = wear && copyOf(queryClient.getQueryData(inventoryQuery(type).queryKey), _id, serverNow())
      if (!copy) return dialog.tell({ ...news, tone: 'success' })
      const look = { icon: 'checkmark-circle-outline', iconColor: colors.success, art: art || undefined } as const
      if (await dialog.ask({ ...news, ...look, yes: t('mall.wearIt'), no: t('common:buttons.ok') })) wear(copy)
    },
    failed(error, now) {
      // Without an answer they may have them.
      if (isPackType(type)) readMessageRights(type)
      dialog.fail(error, { title: failureOf(now) })
    },
  })
}

function gained({ type, name = '', imageCount = 0, messageCount = 0 }: MallItem): string {
  const t = i18n.bind('screens')
  if (type === 'room_image') return t('mall.roomImagesAdded', { count: imageCount })
  if (type === 'flying_msg') return t('mall.flyingMsgsAdded', { count: messageCount })
  return t('mall.itemAdded', { item: name })
}
