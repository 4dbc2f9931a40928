import { ApiError } from '@protocol/apiError'
import { unlessMoved } from '@/features/visit/unlessMoved'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { useAction } from '@/ui/useAction'

/**
 * Goes on only with what the server asks for it now. The price on the page may be built in, or old.
 * `find` loads it; `title` is said when it can't be had.
 */
export function useTruePrice<Entry>(find: () => Promise<Entry | undefined>, title: string) {
  return useAction({
    async send(_next: (entry: Entry) => unknown) {
      const entry = await unlessMoved(find)
      if (!entry) throw new ApiError('refused', i18n.t('status.notFound'))
      return entry
    },
    done: (entry, next) => next(entry),
    failed: (error) => dialog.fail(error, { title, icon: 'alert-circle-outline' }),
  })
}
