import type { Service } from '../core/service'
import { deleteFile } from '../files/saveFile'
import { tellVerdict } from '../notifications/verdicts'
import { publish, removePost, type StoredPost } from './posts'

declare module '../core/db' {
  interface Db {
    /** `isOn`: the staff sees new posts before everybody else does. */
    postApproval: { isOn: boolean }
  }
}

/** What the staff decides about a post. From now on everybody sees it, or nobody. */
export async function decide(service: Service, post: StoredPost, isApproved: boolean, reason?: string): Promise<void> {
  const { _id, authorId, images = [], videos = [] } = post
  if (isApproved) {
    post.approvalStatus = 'approved'
    publish(service, post)
  } else removePost(service, post)
  tellVerdict(
    service,
    authorId,
    { about: 'post', isApproved, reason },
    { type: isApproved ? 'post_approved' : 'post_rejected', relatedPost: _id, relatedUser: authorId },
  )
  if (!isApproved) await Promise.all([...images, ...videos].map(({ url = '' }) => deleteFile(url)))
}
