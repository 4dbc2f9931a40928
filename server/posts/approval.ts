import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import { publish, removePost, type StoredPost } from './posts'

declare module '../core/db' {
  interface Db {
    /** `isOn`: the staff sees new posts before everybody else does. */
    postApproval: { isOn: boolean }
  }
}

/** What the staff decides about a post that waits. From now on everybody sees it, or nobody. */
export function decide(service: Service, post: StoredPost, isApproved: boolean): void {
  if (isApproved) {
    post.approvalStatus = 'approved'
    publish(service, post)
  } else removePost(service, post)
  notify(service, post.authorId, {
    type: isApproved ? 'post_approved' : 'post_rejected',
    title: isApproved ? 'Post approved' : 'Post rejected',
    message: isApproved ? 'Everybody can see your post now.' : 'Your post breaks the rules.',
    relatedPost: post._id,
    relatedUser: post.authorId,
  })
}
