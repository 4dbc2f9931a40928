import { textIn } from '@/core/records'
import { i18n } from '@/i18n/i18n'
import type { PhotoPicking } from '@/ui/forms/useAddPhotos'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { changeDraft, draftOf, MAX_PHOTOS, useTicketDraft } from './ticketDrafts'

/** The photos of a draft, for whatever adds some. */
export const useTicketPhotos = (key: string): PhotoPicking => ({
  files: useTicketDraft(key).photos,
  max: MAX_PHOTOS,
  onChange: (change) => changeDraft(key, { photos: change(draftOf(key).photos) }),
  onPicking(isPicking) {
    const [before, after] = isPicking ? (['written', 'picking'] as const) : (['picking', 'written'] as const)
    if (draftOf(key).state === before) changeDraft(key, { state: after })
  },
  failed: tellNotPicked,
})

function tellNotPicked(error: unknown): void {
  const t = i18n.bind('screens')
  const code = textIn(error, 'code') ?? ''
  if (code === 'NO_ACCESS' || code === 'BLOCKED') {
    void dialog.tell({
      title: t('createTicket.permissionTitle'),
      message: t('createTicket.permissionMessage'),
      icon: 'lock-closed-outline',
      iconColor: colors.warning,
    })
    return
  }
  const message = t(code === 'TOO_MANY' ? 'createTicket.attachHint' : 'createTicket.imagePickFailed')
  void dialog.tell({ title: t('createTicket.error'), message, icon: 'alert-circle-outline', iconColor: colors.error })
}
