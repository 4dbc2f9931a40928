import { ApiError } from '@protocol/apiError'
import type { StoreItem } from '@protocol/mall'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { storeKey } from './useStoreItems'
import { useStorePurchase } from './useStorePurchase'

/** Buys something that the room's pickers sell. `words` names their texts, which are the same for each of them. */
export function useItemPurchase(item: StoreItem, words: 'emojiSelector' | 'themeSelector', done: () => unknown) {
  const t = useText('liveRoom')
  return useStorePurchase(item, {
    title: t(`${words}.buyFailed`),
    short: () => ({
      title: t(`${words}.notEnoughTitle`),
      message: t(`${words}.rechargeQ`),
      yes: t(`${words}.recharge`),
      no: t('common:cancel'),
      icon: 'wallet-outline',
    }),
    // It tells how long they have it now.
    refresh: [storeKey(item.type)],
    done,
    failed(error) {
      if (!(error instanceof ApiError) || error.error !== 'ITEM_ALREADY_OWNED') {
        return dialog.fail(error, { title: t('common:error'), fallback: t(`${words}.buyFailed`) })
      }
      return dialog.tell({ title: t(`${words}.ownedTitle`), message: t(`${words}.ownedMsg`), tone: 'success' })
    },
  })
}
