import { ApiError } from '@protocol/apiError'
import type { VipLevel } from '@protocol/vip'
import { unlessMoved } from '@/features/visit/unlessMoved'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { useAction } from '@/ui/useAction'
import { currentVipLevels } from './vipLevelStore'

type Next = (entry: VipLevel) => unknown

/** Goes on only with the price that the server asks. The one on the page may be built in, or old. */
export function useTruePrice(level: number) {
  const t = useText('screens')
  return useAction({
    async send(_next: Next) {
      const levels = await unlessMoved(currentVipLevels)
      const entry = levels.find((other) => other.level === level)
      if (!entry) throw new ApiError('refused', 'Please try again.')
      return entry
    },
    done: (entry, next) => next(entry),
    failed: (error) => dialog.fail(error, { title: t('vipCenter.loadError'), icon: 'alert-circle-outline' }),
  })
}
