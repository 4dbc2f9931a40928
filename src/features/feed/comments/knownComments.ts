import { askOnceMore, queryClient } from '@/core/queryClient'
import { saysGone } from '@/core/stillThere'
import { type CommentNews, type Comments, changeComments, noComments } from '../commentList'
import { getPostComments, likeComment, unlikeComment } from '../commentsApi'
import { createLikes } from '../createLikes'

const COMMENTS = 'comments'
export const commentsKey = (postId: string) => [COMMENTS, postId]

/** What has become of the comments of a post. While the page says that it couldn't load, only a new attempt counts. */
export function tellComments(postId: string, news: CommentNews): void {
  const { status, fetchStatus, data } = queryClient.getQueryState<Comments>(commentsKey(postId)) ?? {}
  if (status === 'error' && fetchStatus === 'idle' && data?.list.length === 0) return
  queryClient.setQueryData<Comments>(commentsKey(postId), (comments) => comments && change(comments, news))
}

export async function loadComments(postId: string): Promise<Comments> {
  tellComments(postId, { type: 'asked' })
  const answer = await getPostComments(postId).catch((error) => {
    // With the post, all that was said to it is gone.
    if (saysGone(error)) queryClient.setQueryData(commentsKey(postId), noComments)
    throw error
  })
  const known = queryClient.getQueryData<Comments>(commentsKey(postId)) ?? noComments
  return change(known, { type: 'loaded', comments: answer?.comments })
}

/** After a failure: where only the answer was lost, the server has done it. */
export const askForCommentsAnew = (): void => void queryClient.refetchQueries({ queryKey: [COMMENTS], type: 'active' })

const { toggle, wishes } = createLikes({
  async send(id, isLiked) {
    await (isLiked ? likeComment(id) : unlikeComment(id))
    askOnceMore([COMMENTS])
  },
  show: (id, isLiked) =>
    void queryClient.setQueriesData<Comments>(
      { queryKey: [COMMENTS] },
      (comments) => comments && change(comments, { type: 'liked', id, isLiked }),
    ),
  askAnew: askForCommentsAnew,
})

/** `toggleCommentLike(commentId, isLiked)` → the failure, if any. */
export const toggleCommentLike = toggle

/** An answer or event from before the last tap must not turn the heart back. */
const change = (comments: Comments, news: CommentNews): Comments =>
  [...wishes].reduce(
    (all, [id, isLiked]) => changeComments(all, { type: 'liked', id, isLiked }),
    changeComments(comments, news),
  )
