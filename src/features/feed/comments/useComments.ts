import type { ServerEvents } from '@protocol/events'
import { getUserId } from '@protocol/rules/roomRoles'
import { useQuery } from '@tanstack/react-query'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { useSessionUser } from '@/core/session'
import { noComments } from '../commentList'
import { removeComment } from './commentDrafts'
import { commentsKey, loadComments, tellComments } from './knownComments'

/** The newest comments of a post with their replies, and what happens to them. */
export function useComments(postId: string) {
  const viewerId = useSessionUser(getUserId)
  const { data, error, isFetching, refetch } = useQuery({
    queryKey: commentsKey(postId),
    queryFn: () => loadComments(postId),
    enabled: postId !== '',
    // Events may come before the first answer.
    initialData: noComments,
  })

  const hearLike = ({ commentId, userId, newLikeCount }: ServerEvents['comment_liked'], isLiked: boolean) =>
    tellComments(postId, {
      type: 'liked',
      id: commentId,
      isLiked: userId === viewerId ? isLiked : undefined,
      count: newLikeCount,
    })
  useSocketEvents({
    live_post_update: (event) => event.type === 'delete' && event.postId === postId && void refetch(),
    comment_replied(event) {
      if (event.postId !== postId || !event.commentId) return
      const { authorId, authorName, authorUsername, authorProfilePicture, timestamp } = event
      tellComments(postId, {
        type: 'added',
        comment: {
          _id: event.commentId,
          author: {
            _id: authorId,
            fullName: authorName,
            username: authorUsername,
            profilePicture: authorProfilePicture,
          },
          content: event.content,
          parentComment: event.parentCommentId,
          createdAt: timestamp,
        },
      })
    },
    comment_deleted(event) {
      if (event.postId === postId) removeComment(postId, event.commentId)
    },
    comment_updated: ({ commentId, updatedContent, timestamp }) =>
      tellComments(postId, { type: 'edited', id: commentId, content: updatedContent, at: timestamp }),
    comment_liked: (event) => hearLike(event, true),
    comment_unliked: (event) => hearLike(event, false),
  })

  return { comments: data.list, query: { error, isFetching, refetch } }
}
