import type { MallItemType } from '@protocol/mall'
import { onSessionEnd } from '@/core/buses'
import { begin } from '@/core/busy'
import { readAnew } from '@/core/queryClient'
import { refreshUser } from '@/core/refreshUser'
import { createValueStore, useStoreValue } from '@/core/valueStore'
import { useText } from '@/i18n/useText'
import { warmEffect } from '@/ui/pictures/warmEffect'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { equipItem, unequipItem } from '../storeApi'
import { mallKeys } from '../useStoreItems'
import type { MallItem } from './mallItems'

/** What is being put on or taken off: of each kind people wear one thing at most, so one change must end before the next. */
const changing = createValueStore<Partial<Record<MallItemType, string>>>({})
onSessionEnd(() => changing.set({}))

/** Puts something on, or takes it off. */
export function useWearItem(item: MallItem) {
  const t = useText('screens')
  const { _id, type, name = '', ownership } = item
  const isWorn = ownership?.isEquipped === true
  const copy = ownership?.inventoryItemId
  const inWork = useStoreValue(changing)[type]

  const { run } = useAction({
    send(bought?: string) {
      const put = bought ?? (isWorn ? undefined : copy)
      return put ? equipItem(put, type) : unequipItem(type)
    },
    refresh() {
      refreshUser()
      return readAnew(mallKeys(type))
    },
    done() {
      if (isWorn) {
        const look = { icon: 'remove-circle-outline', iconColor: colors.textMuted } as const
        dialog.tell({ title: t('mall.unequipped'), message: t('mall.itemRemoved', { item: name }), ...look })
        return
      }
      warmEffect(wornMedia(item))
      dialog.tell({ title: t('mall.equipped'), message: t('mall.itemActive', { item: name }), tone: 'success' })
    },
    failed: (error) =>
      dialog.fail(error, { title: t('mall.error'), fallback: t(isWorn ? 'mall.unequipFailed' : 'mall.equipFailed') }),
  })

  /** `bought`: a copy that is newer than what this page knows. */
  function change(bought?: string) {
    if (isWorn || copy || bought) return changeAlone(type, _id, () => run(bought))
    dialog.tell({
      title: t('mall.error'),
      message: t('mall.itemNotFound'),
      icon: 'alert-circle-outline',
      iconColor: colors.error,
    })
  }
  return { change, isChanging: inWork === _id, mustWait: inWork !== undefined }
}

async function changeAlone(type: MallItemType, id: string, run: () => Promise<unknown>): Promise<void> {
  if (changing.get()[type] !== undefined) return
  changing.set((all) => ({ ...all, [type]: id }))
  const end = begin('payment')
  await run()
  end()
  changing.set(({ [type]: _, ...others }) => others)
}

/** What the room is about to show. */
function wornMedia({ type, imageUrl, animationUrl }: MallItem): string {
  if (type === 'micwave') return animationUrl || imageUrl || ''
  return type === 'frame' || type === 'bubble' ? imageUrl || '' : ''
}
