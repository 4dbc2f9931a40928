import { useText } from '@/i18n/useText'
import { ownFiles } from '@/platform/storage/ownFiles'
import type { CroppedFile } from '@/ui/pictures/cropMedia'
import { dialog } from '@/ui/sheets/dialog'
import { useAction } from '@/ui/useAction'
import { pickBackground } from './pickBackground'
import { customThemesKey, uploadCustomTheme } from './themesApi'

export type BackgroundUpload = ReturnType<typeof useBackgroundUpload>

/** Lets somebody choose a background of their own, which the staff see before anybody else does. */
export function useBackgroundUpload() {
  const t = useText('liveRoom')
  const adding = useAction({
    send: (choice: CroppedFile) => uploadCustomTheme(choice).finally(() => ownFiles.release(choice.file.uri)),
    refresh: [customThemesKey],
    done: () =>
      dialog.tell({
        title: t('themeSelector.uploadSentTitle'),
        message: t('themeSelector.uploadSentMsg'),
        tone: 'success',
      }),
    failed: (error) =>
      dialog.fail(error, {
        title: t('common:error'),
        fallback: t('themeSelector.uploadFailed'),
      }),
  })
  const picking = useAction({ send: pickBackground, done: (choice) => choice && adding.run(choice) })
  return { run: picking.run, busy: picking.busy || adding.busy }
}
