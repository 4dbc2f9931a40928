import type { Post } from '@protocol/feed'
import { failPost, useCountShare } from '@/features/feed/card/postDeeds'
import { askForPostAnew, removePost } from '@/features/feed/knownPosts'
import { deletePost } from '@/features/feed/postsApi'
import { askAnew } from '@/features/people/profileQuery'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { countPosts } from './countPosts'

/** Counts a share: nothing leaves the app. */
export function useSharePost(post: Post) {
  const t = useText('screens')
  return useCountShare(post, () =>
    dialog.tell({
      title: t('common:status.success'),
      message: t('userProfile.postSharedSuccess'),
      icon: 'share-social-outline',
      iconColor: colors.success,
    }),
  )
}

export function useDeletePost({ _id }: Post, authorId: string) {
  const t = useText('screens')
  return useAction({
    ask: {
      title: t('userProfile.deletePost'),
      message: t('userProfile.confirmDeletePost'),
      icon: 'trash-outline',
      iconColor: colors.error,
      yes: t('common:buttons.delete'),
      danger: true,
      no: t('common:buttons.cancel'),
    },
    apply() {
      const putBack = removePost(_id)
      void countPosts(authorId, -1)
      return () => {
        putBack()
        void countPosts(authorId, 1)
      }
    },
    send: () => deletePost(_id),
    refresh() {
      askForPostAnew(_id)
      return askAnew(authorId)
    },
    done: () =>
      dialog.tell({ title: t('common:status.success'), message: t('userProfile.postDeletedSuccess'), tone: 'success' }),
    failed: (error) => failPost(error, t('common:alerts.failedDeletePost')),
  })
}
