import { onSessionEnd } from '@/core/buses'
import { whileSignedIn } from '@/core/whileSignedIn'
import { isAbandoned } from '@/ui/failureText'
import { askForPostAnew, changePost } from './knownPosts'
import { type Posts, setLiked } from './postList'
import { likePost, unlikePost } from './postsApi'

/** What people want of the posts whose request is under way. */
const wishes = new Map<string, boolean>()
onSessionEnd(() => wishes.clear())

/** Shows at once. One request per post at a time, and the last wish wins. */
export async function toggleLike(postId: string, isLiked: boolean): Promise<void> {
  const isSending = wishes.has(postId)
  wishes.set(postId, isLiked)
  changePost(postId, (post) => setLiked(post, isLiked))
  if (isSending) return

  let stored = !isLiked
  try {
    for (let wish = isLiked; wish !== stored; wish = wishes.get(postId) ?? wish) {
      await whileSignedIn(() => (wish ? likePost(postId) : unlikePost(postId)))
      stored = wish
    }
  } catch (error) {
    // Another person may have signed in: their posts and wishes stay as they are.
    if (isAbandoned(error)) return
    changePost(postId, (post) => setLiked(post, stored))
    askForPostAnew(postId)
  }
  wishes.delete(postId)
}

/** An answer or event from before the last tap must not turn the heart back. */
export const keepWishes = (posts: Posts): Posts =>
  wishes.size === 0
    ? posts
    : posts.map((post) => setLiked(post, wishes.get(post._id) ?? post.isLikedByCurrentUser ?? false))
