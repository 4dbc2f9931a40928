/*
 * Lets the staff read published posts, flag one and take one down. Flagging doesn't touch the
 * post; it adds a report to db.reports for somebody to settle. Taking down runs through the same
 * decide as the approval queue, with a refusal and no reason. Both look the post up first and
 * refuse with POST_NOT_FOUND if it is gone.
 */
import { latestFirst } from '../../core/latestFirst'
import { pageOf } from '../../core/pages'
import { refuse } from '../../core/refuse'
import type { Area } from '../../core/service'
import { decide } from '../../feed/approval'
import type { StoredPost } from '../../feed/posts'
import { makeReport } from '../../feed/reports'
import { gate, worksIn } from '../gate'
import { staffPost } from './approvals'

/** The posts that people read. */
export const area: Area = (service) => {
  const { clock, db } = service
  const onContent = gate(service, worksIn('content'))

  // refuse throws, so callers get a post or never go on.
  const findPost = (id: string): StoredPost =>
    db.posts.get(id) ?? refuse('POST_NOT_FOUND', 'Bu gönderi artık yok.', 409)

  onContent('GET /admin/posts', ({ params }) => {
    // What people keep to themselves is nobody else's business.
    const shown = [...db.posts.values()].filter(
      ({ approvalStatus, privacy }) => approvalStatus === 'approved' && privacy !== 'private',
    )
    return { posts: pageOf(latestFirst(shown), params).rows.map((post) => staffPost(service, post)) }
  })

  // A report like everybody's: a colleague has the last word.
  onContent('PUT /admin/posts/:id/flag', ({ user, params, body }) => {
    const { _id: postId, authorId: aboutId } = findPost(params.id)
    const reason = String(body.reason ?? '')
    // A flag is a repeat if a pending report has the same post and exactly the same reason,
    // whoever made it. Another reason passes, and so does the same one once the earlier report is
    // settled.
    if (db.reports.some((each) => each.postId === postId && each.reason === reason && each.status === 'pending')) {
      refuse('ALREADY_FLAGGED', 'Bu gönderi zaten işaretli.', 409)
    }
    const fromStaff = { fromId: user._id, category: 'inappropriate_content', reason } as const
    // New reports go to the front of the array.
    db.reports.unshift(makeReport({ ...fromStaff, at: clock.now(), aboutId, postId }))
  })
  onContent('DELETE /admin/posts/:id', ({ params }) => decide(service, findPost(params.id), false))
}
