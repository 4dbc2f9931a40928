import { grouped } from '@/core/numbers'
import { useSpend } from '@/features/wallet/useSpend'
import { i18n } from '@/i18n/i18n'
import { inSentence } from '@/i18n/inSentence'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/dialog'
import { colors } from '@/ui/theme'
import { setMessageRights } from '../messageRights'
import { buyStoreItem } from '../storeApi'
import { mallKeys } from '../useStoreItems'
import { isFreeItem, isPackType, type MallItem } from './mallItems'
import { shortOfCoins } from './shortOfCoins'

/** Buys something of the mall, or claims it when it is free. */
export function useBuyItem(item: MallItem) {
  const t = useText('screens')
  const { _id, type, name = '', coinPrice } = item
  const isFree = isFreeItem(item)
  const action = isFree ? t('mall.claim') : t('mall.buy')
  const price = isFree ? inSentence(t('mall.free')) : t('supportChat.ctx.coins', { coins: grouped(coinPrice) })
  return useSpend({
    what: _id,
    price: isFree ? undefined : coinPrice,
    short: shortOfCoins,
    ask: {
      title: t('mall.confirm', { action }),
      message: t('mall.buyConfirmMsg', { action, item: name, price }),
      icon: 'bag-outline',
      iconColor: colors.success,
      yes: action,
      no: t('mall.cancel'),
    },
    send: () => buyStoreItem(_id),
    refresh: mallKeys(type),
    done({ quota }) {
      if (isPackType(type)) setMessageRights(type, quota)
      dialog.tell({ title: t('mall.success'), message: gained(item), tone: 'success' })
    },
    failed: (error) => dialog.fail(error, { title: t('mall.buyFailed', { action }), fallback: 'Purchase failed' }),
  })
}

function gained({ type, name = '', imageCount = 0, messageCount = 0 }: MallItem): string {
  const t = i18n.bind('screens')
  if (type === 'room_image') return t('mall.roomImagesAdded', { count: imageCount })
  if (type === 'flying_msg') return t('mall.flyingMsgsAdded', { count: messageCount })
  return t('mall.itemAdded', { item: name })
}
