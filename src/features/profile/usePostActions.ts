import type { Post } from '@protocol/posts'
import { queryClient } from '@/core/queryClient'
import { askForPostAnew, changePost, postsKey, removePost } from '@/features/feed/knownPosts'
import { addShares } from '@/features/feed/postList'
import { deletePost, sharePost, updatePost } from '@/features/feed/postsApi'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { countPosts } from './countPosts'
import { askAnew } from './profileQuery'

/** Counts a share: nothing leaves the app. */
export function useSharePost({ _id }: Post) {
  const t = useText('screens')
  return useAction({
    apply() {
      changePost(_id, (post) => addShares(post, 1))
      return () => {
        changePost(_id, (post) => addShares(post, -1))
        askForPostAnew(_id)
      }
    },
    send: () => sharePost(_id),
    done: () =>
      dialog.tell({
        title: t('common:status.success'),
        message: t('userProfile.postSharedSuccess'),
        icon: 'share-social-outline',
        iconColor: colors.success,
      }),
    // The count has gone back.
    failed: () => {},
  })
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
    done: () => tellDone(t('common:status.success'), t('userProfile.postDeletedSuccess')),
    failed() {
      // Where only the answer was lost, the server has done it.
      void queryClient.refetchQueries({ queryKey: postsKey('by', authorId) })
      void askAnew(authorId)
      tellFailed(t('common:status.error'), t('common:alerts.failedDeletePost'))
    },
  })
}

/** `run(text)`. `close` follows a success. */
export function useEditPost({ _id, content, privacy = 'public' }: Post, close: () => void) {
  const t = useText('screens')
  const show = (text: string | undefined) => changePost(_id, (post) => ({ ...post, content: text }))
  return useAction<string>({
    apply(text) {
      show(text)
      return () => {
        show(content)
        askForPostAnew(_id)
      }
    },
    send: (text) => updatePost(_id, text, privacy),
    done() {
      close()
      tellDone(t('common:status.success'), t('userProfile.postUpdatedSuccess'))
    },
    failed: () => tellFailed(t('common:status.error'), t('common:alerts.failedUpdatePost')),
  })
}

const tellDone = (title: string, message: string) =>
  dialog.tell({ title, message, icon: 'checkmark-circle-outline', iconColor: colors.success })

const tellFailed = (title: string, message: string) =>
  dialog.tell({ title, message, tone: 'error', icon: 'alert-circle-outline' })
