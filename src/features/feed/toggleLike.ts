import { saysGone } from '@/core/stillThere'
import { createLikes } from './createLikes'
import { askForPostAnew, changePost, removePost } from './knownPosts'
import { type Posts, setLiked } from './postList'
import { likePost, unlikePost } from './postsApi'

const { toggle, wishes } = createLikes({
  send: (postId, isLiked) => (isLiked ? like(postId) : unlikePost(postId)),
  show: (postId, isLiked) => changePost(postId, (post) => setLiked(post, isLiked)),
  askAnew: askForPostAnew,
})

/** Long lists would go on offering a post that has gone. After an unlike, only the like may be missing. */
const like = (postId: string) =>
  likePost(postId).catch((error) => {
    if (saysGone(error)) removePost(postId)
    throw error
  })

/** `toggleLike(postId, isLiked)` → the failure, if any. Comments have their own: `toggleCommentLike`. */
export const toggleLike = toggle

/** An answer or event from before the last tap must not turn the heart back. */
export const keepWishes = (posts: Posts): Posts =>
  wishes.size === 0
    ? posts
    : posts.map((post) => setLiked(post, wishes.get(post._id) ?? post.isLikedByCurrentUser ?? false))
