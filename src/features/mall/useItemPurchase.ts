import { ApiError } from '@protocol/apiError'
import type { StoreItem } from '@protocol/mall'
import { useSpend } from '@/features/wallet/useSpend'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { buyStoreItem } from './storeApi'
import { storeKey } from './useStoreItems'

/** Buys something that the room's pickers sell. `words` names their texts, which are the same for each of them. */
export function useItemPurchase(
  { _id, type, coinPrice }: StoreItem,
  words: 'emojiSelector' | 'themeSelector',
  done: () => unknown,
) {
  const t = useText('liveRoom')
  return useSpend({
    what: _id,
    price: coinPrice,
    short: () => ({
      title: t(`${words}.notEnoughTitle`),
      message: t(`${words}.rechargeQ`),
      yes: t(`${words}.recharge`),
      no: t('common:cancel'),
      icon: 'wallet-outline',
    }),
    send: () => buyStoreItem(_id),
    // It tells how long they have it now.
    refresh: [storeKey(type)],
    done,
    failed(error) {
      if (!(error instanceof ApiError) || error.error !== 'ITEM_ALREADY_OWNED') {
        return dialog.fail(error, { title: t('common:error'), fallback: t(`${words}.buyFailed`) })
      }
      return dialog.tell({ title: t(`${words}.ownedTitle`), message: t(`${words}.ownedMsg`), tone: 'success' })
    },
  })
}
