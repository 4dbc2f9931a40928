import { ApiError, type ApiErrorKind } from '@protocol/apiError'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'

type Sent = { isVideo: boolean; isWaiting: boolean }

/** After an upload people may be anywhere, so these come as news. */
export function tellSent({ isVideo, isWaiting }: Sent): void {
  const t = i18n.bind('screens')
  const done = isVideo
    ? { title: t('createPost.videoProcessingTitle'), message: t('createPost.videoProcessingMessage') }
    : { title: t('common:status.success'), message: t('createPost.successMessage') }
  const waiting = {
    title: t('approval.pendingTitle'),
    message: t(isVideo ? 'approval.videoMessage' : 'approval.postMessage'),
  }
  const icon = isVideo ? 'hourglass-outline' : isWaiting ? 'time-outline' : 'checkmark-circle-outline'
  void dialog.tell({ ...(isWaiting ? waiting : done), tone: 'success', icon, isNews: true })
}

/** Says nothing to those who called it back. */
export function tellNotSent(error: unknown): void {
  const t = i18n.bind('screens')
  const reasons: Partial<Record<ApiErrorKind, string>> = {
    network: t('common:uploads.noConnection'),
    timeout: t('common:uploads.filesTimedOut'),
  }
  const unanswered = error instanceof ApiError ? reasons[error.kind] : undefined
  const fallback = t('createPost.failedMessage')
  void dialog.fail(error, { title: t('common:status.error'), fallback, unanswered, isNews: true })
}
