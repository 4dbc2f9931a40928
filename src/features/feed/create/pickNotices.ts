import { textIn } from '@/core/records'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'

const refusals: Record<string, 'permissionDenied' | 'permissionBlocked' | undefined> = {
  NO_ACCESS: 'permissionDenied',
  BLOCKED: 'permissionBlocked',
}

const kinds = {
  photos: { text: 'selectImagesError', icon: 'image-outline' },
  video: { text: 'selectVideoError', icon: 'videocam-outline' },
} as const

/** Why the gallery gave nothing. */
export function tellNotPicked(error: unknown, kind: keyof typeof kinds): void {
  const t = i18n.bind('screens')
  const refusal = refusals[textIn(error, 'code') ?? '']
  const { text, icon } = kinds[kind]
  const notice = refusal
    ? {
        title: t(`createPost.${refusal}Title`),
        message: t(`createPost.${refusal}Message`),
        icon: 'images-outline' as const,
      }
    : { title: t('common:status.error'), message: t(`createPost.${text}`), icon }
  void dialog.tell({ ...notice, tone: 'error' })
}

/** Ten photos are there, or more came than there is `room` for. */
export function tellFull(room: number): void {
  const t = i18n.bind('screens')
  const words =
    room === 0
      ? { title: t('createPost.limitReachedTitle'), message: t('createPost.limitReachedMessage') }
      : { title: t('createPost.limitExceededTitle'), message: t('createPost.limitExceededMessage', { count: room }) }
  void dialog.tell({ ...words, tone: 'warning', icon: 'images-outline' })
}
