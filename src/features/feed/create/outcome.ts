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

/** Says nothing to those who called it back. Ends once it has been read. */
export function tellNotSent(error: unknown): Promise<void> {
  const fallback = i18n.t('screens:createPost.failedMessage')
  return dialog.fail(error, { title: i18n.t('status.error'), fallback, isNews: true })
}
