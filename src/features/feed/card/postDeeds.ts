import type { Post } from '@protocol/feed'
import { saysGone } from '@/core/stillThere'
import { i18n } from '@/i18n/i18n'
import { shareWords } from '@/ui/shareWords'
import { dialog } from '@/ui/sheets/dialog'
import { useAction } from '@/ui/useAction'
import { askForPostAnew, changePost } from '../knownPosts'
import { addShares } from '../postList'
import { sharePost } from '../postsApi'
import { toggleLike } from '../toggleLike'

/** `run()` counts a share at once. */
export function useCountShare({ _id }: Post, done?: () => unknown) {
  return useAction({
    apply() {
      changePost(_id, (post) => addShares(post, 1))
      return () => {
        changePost(_id, (post) => addShares(post, -1))
        askForPostAnew(_id)
      }
    },
    send: () => sharePost(_id),
    done,
    // The count has gone back.
    failed: () => {},
  })
}

/** Hands the post to other apps. It counts as shared whatever they choose there. */
export function useShareInFeed(post: Post, authorName: string) {
  const count = useCountShare(post)
  return useAction({
    async send() {
      const outcome = await shareWords(wordsToShare(post.content, authorName))
      if (outcome !== 'failed') void count.run()
    },
  })
}

/** In the language of whoever shares it: they read it first. */
const wordsToShare = (content: string | undefined, name: string) =>
  content?.trim() ? i18n.t('screens:feed.shareWords', { content, name }) : i18n.t('screens:feed.sharePost', { name })

export async function likeInFeed(postId: string, isLiked: boolean): Promise<void> {
  const error = await toggleLike(postId, isLiked)
  // Trying again wouldn't help with a post that has gone.
  if (error) failPost(error, i18n.t(saysGone(error) ? 'status.notFound' : 'alerts.failedToLikePost'))
}

/** For what becomes of a post. `refused` tells what wasn't done. */
export const failPost = (error: unknown, refused: string) =>
  dialog.fail(error, { title: i18n.t('status.error'), refused, icon: 'alert-circle-outline', withCode: false })
