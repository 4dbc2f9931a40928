import type { Translate } from '@/i18n/textTypes'

/** What the comments of a post say. */
export type CommentWords = {
  title: string
  placeholder: string
  writeReply: string
  replyingTo: (name: string) => string
  reply: string
  edited: string
  deleting: string
  cancel: string
  save: string
  saving: string
  none: string
  beFirst: string
  deleteTitle: string
  deleteConfirm: string
  delete: string
  error: string
  loadFailed: string
  sendFailed: string
  editFailed: string
  deleteFailed: string
  likeFailed: string
}

/** Over feed and profiles. */
export const sheetWords = (t: Translate<'components'>): CommentWords => ({
  title: t('commentsModal.title'),
  placeholder: t('commentsModal.placeholder'),
  writeReply: t('commentsModal.writeReply'),
  replyingTo: (username) => t('commentsModal.replyingTo', { username }),
  reply: t('commentsModal.reply'),
  edited: t('commentsModal.edited'),
  deleting: t('commentsModal.deletingComment'),
  cancel: t('commentsModal.cancel'),
  save: t('commentsModal.save'),
  saving: t('commentsModal.saving'),
  none: t('commentsModal.noComments'),
  beFirst: t('commentsModal.beFirstToComment'),
  deleteTitle: t('commentsModal.deleteTitle'),
  deleteConfirm: t('commentsModal.deleteConfirm'),
  delete: t('commentsModal.delete'),
  error: t('commentsModal.error'),
  loadFailed: t('commentsModal.failedToLoadComments'),
  sendFailed: t('commentsModal.failedToSubmitComment'),
  editFailed: t('commentsModal.failedToEditComment'),
  deleteFailed: t('commentsModal.failedToDeleteComment'),
  likeFailed: t('screens:comments.likeFailed'),
})

/** On the page that links and notifications open. */
export const pageWords = (t: Translate<'screens'>): CommentWords => ({
  title: t('comments.title'),
  placeholder: t('comments.writeComment'),
  writeReply: t('comments.writeReply'),
  replyingTo: (username) => t('components:commentsModal.replyingTo', { username }),
  reply: t('comments.reply'),
  edited: t('components:commentsModal.edited'),
  deleting: t('comments.deleting'),
  cancel: t('comments.cancel'),
  save: t('comments.save'),
  saving: t('comments.saving'),
  none: t('comments.noComments'),
  beFirst: t('comments.beFirst'),
  deleteTitle: t('comments.deleteTitle'),
  deleteConfirm: t('comments.deleteConfirm'),
  delete: t('comments.delete'),
  error: t('comments.error'),
  loadFailed: t('comments.loadFailed'),
  sendFailed: t('comments.submitFailed'),
  editFailed: t('comments.editFailed'),
  deleteFailed: t('comments.deleteFailed'),
  likeFailed: t('comments.likeFailed'),
})
