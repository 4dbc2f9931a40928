/*
 * Takes a report about a person or a post, checks it and puts it at the front of the list for the
 * staff.
 */
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { findPost } from './posts'
import { makeReport } from './reports'
import { sampleReports } from './sampleReports'

/** What people tell the staff of posts, and of each other. */
export const area: Area = ({ clock, db, route, seed }) => {
  seed('reports', () => sampleReports(clock.now()))

  route('POST /reports', ({ user, body }) => {
    const { category, reason } = body
    if (!category || !reason?.trim()) refuse('VALIDATION_ERROR', 'A report needs a category and a reason.')
    const postId = 'reportedPostId' in body ? body.reportedPostId : undefined
    // A named person wins over a post. Otherwise the report is about the post's author, and
    // findPost refuses posts the reporter may not see.
    const aboutId = 'reportedUserId' in body ? body.reportedUserId : findPost(db, postId ?? '', user._id).authorId
    if (!db.people.has(aboutId)) refuse('USER_NOT_FOUND', 'This account no longer exists.', 404)
    db.reports.unshift(makeReport({ at: clock.now(), fromId: user._id, aboutId, postId, category, reason }))
  })
}
