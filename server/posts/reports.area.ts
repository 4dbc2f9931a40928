/*
 * Takes in reports, puts a readable name to what each is about and keeps the latest in a list,
 * with the newest in front.
 */
import type { NewReport } from '@protocol/reports'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { shortName } from '../people/samplePeople'
import { findPost } from './posts'

const KEPT = 50

declare module '../core/db' {
  interface Db {
    /** What people have told the staff, the newest first. */
    reports: (NewReport & { at: number; from: string; about: string })[]
  }
}

/** Reports of posts and people. The operator reads them in place of the staff. */
export const area: Area = ({ clock, db, route, seed }) => {
  seed('reports', () => [])

  // Looks a post up as the reporter sees it, so a post hidden from them can't be reported. For a
  // post, the name is its author's.
  function nameOf(report: NewReport, viewerId: string): string {
    const isPost = 'reportedPostId' in report
    const userId = isPost ? findPost(db, report.reportedPostId, viewerId).authorId : report.reportedUserId
    const person = db.people.get(userId) ?? refuse('USER_NOT_FOUND', 'This account no longer exists.', 404)
    return isPost ? `a post of ${shortName(person)}` : shortName(person)
  }

  route('POST /reports', ({ user, body }) => {
    if (!body.category || !body.reason?.trim()) refuse('VALIDATION_ERROR', 'A report needs a category and a reason.')
    // `nameOf` runs before `unshift`, so a report that it refuses is never stored.
    db.reports.unshift({ ...body, at: clock.now(), from: shortName(user), about: nameOf(body, user._id) })
    // Removes everything from index 50 on: with 51 reports, the oldest goes.
    db.reports.splice(KEPT)
  })
}
