/*
 * Turns reports, applications, emojis and account requests into entries of one shape: an id, a row
 * to show, and a closure that settles exactly that record. The queues are computed on each call
 * and hold no state, so an entry vanishes once its record is no longer pending. New reports are
 * put at the front of db.reports, which is why their queue is reversed to begin with the oldest.
 */
import type { StaffUserRequest } from '@protocol/accountRequests'
import type { PendingEmoji, PendingReport, RoleRequest } from '@protocol/staffQueues'
import { decide } from '../../accountRequests/decide'
import { waitingRequests } from '../../accountRequests/requests'
import { dateOf } from '../../core/dateOf'
import { longestFirst } from '../../core/longestFirst'
import type { Service } from '../../core/service'
import { type Application, decideApplication } from '../../creator/applications'
import { type Report, review } from '../../feed/reports'
import { decideEmoji, uploaderOf } from '../../room/chat/personalEmojis'
import { named } from './uploader'
import type { Waiting } from './waiting'

// What people complain about and ask for.

export const reportRow = ({ db }: Service, report: Report): PendingReport => ({
  ...{ _id: report._id, status: report.status, createdAt: dateOf(report.at) },
  ...{ category: report.category, reason: report.reason },
  reportedBy: named(db, report.fromId),
  reportedUser: named(db, report.aboutId),
  reportedContent: report.postId ? { type: 'post' } : null,
})

/** A yes settles it without a deed, a no is a warning. */
export const waitingReports = (service: Service): Waiting<PendingReport>[] =>
  service.db.reports
    .filter(({ status }) => status === 'pending')
    .toReversed()
    .map((report) => ({
      id: report._id,
      row: reportRow(service, report),
      // The question is turned round here: approving means the reported content is fine, so review
      // is told false, and a rejection tells it true.
      decide: (isFine) => review(service, report, !isFine),
    }))

/** What somebody has written of themselves, as far as it helps to decide. */
function noteOf({ agencies }: Service['db'], { agencyId, values }: Application): string {
  // Only these four values are shown to the staff; anything else in the application stays out of
  // the note.
  const { about, agencyName, company, description } = values
  // Empty parts drop out before joining, so no separator is left dangling: with only a company
  // 'Deniz Ticaret' the note is just that, and with a description 'Coins' it is 'Deniz Ticaret ·
  // Coins'.
  return [agencies.get(agencyId ?? '')?.name, agencyName, company, description, about].filter(Boolean).join(' · ')
}

/**
 * Sorted before mapping, because the entries themselves no longer carry the time at which the
 * application came in.
 */
export const waitingApplications = (service: Service): Waiting<RoleRequest>[] =>
  longestFirst([...service.db.applications.values()].filter(({ status }) => status === 'pending')).map(
    (application) => {
      const { _id, at, role, userId } = application
      const note = noteOf(service.db, application)
      return {
        id: _id,
        row: { _id, user: named(service.db, userId), requestedRole: role, note, createdAt: dateOf(at) },
        // Passes the id, not the record, so decideApplication has to find the application itself.
        decide: (isApproved, reason) => decideApplication(service, _id, isApproved, reason),
      }
    },
  )

/**
 * Here the entries are sorted after mapping, so each one carries an extra 'at' in milliseconds,
 * made from the ISO text in createdAt, for longestFirst to go by.
 */
export function waitingEmojis(service: Service): Waiting<PendingEmoji>[] {
  const { db } = service
  return longestFirst(
    [...db.personalEmojis.values()].flatMap((emoji) => {
      const { _id, createdAt = '', imageUrl, status } = emoji
      // The emoji record is not asked for its owner: uploaderOf finds them by the emoji's id, and
      // an emoji without one is skipped even while its status is pending.
      const userId = uploaderOf(db, _id)
      // Whoever no longer wants it has taken it back.
      if (status !== 'pending' || !userId) return []
      return {
        ...{ id: _id, at: Date.parse(createdAt) },
        row: { _id, createdAt, imageUrl, username: named(db, userId)?.username },
        decide: (isApproved: boolean, reason: string) => decideEmoji(service, emoji, isApproved, reason),
      }
    }),
  )
}

/** The longest waiting first: people have a right to an answer in time. */
export const waitingUserRequests = (service: Service): Waiting<StaffUserRequest>[] =>
  waitingRequests(service.db).map((request) => {
    const { at, email, feedback, reason, status, type, userId } = request
    // One record can wait twice: first for the request itself, later for the wish to take it back.
    const wantsToStay = status === 'cancel_requested'
    // Another question than the one before, which somebody may still have on their screen.
    const _id = wantsToStay ? `${request._id}-stay` : request._id
    // Request 'r1' is listed as 'r1', and as 'r1-stay' once its owner wants to stay. A click on
    // the old row still sends 'r1', finds nothing in the queue and gets a 409 instead of answering
    // the wrong question. The email appears in the details of a data export only.
    return {
      id: _id,
      row: {
        ...{ _id, user: named(service.db, userId), createdAt: dateOf(at) },
        type: wantsToStay ? 'cancel_account_delete' : type,
        details: [reason, feedback, type === 'data_export' && email].filter(Boolean).join(' · '),
      },
      // Takes the request itself, so the '-stay' ending never gets further than the queue.
      decide: (isApproved, words) => decide(service, request, isApproved, { reason: words }),
    }
  })
