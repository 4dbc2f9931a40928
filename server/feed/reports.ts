import { randomUUID } from 'node:crypto'
import type { ReportCategory } from '@protocol/reports'
import type { Db } from '../core/db'
import type { Service } from '../core/service'
import { shortName } from '../core/shortName'
import { tellOfDeed } from '../notifications/news'
import { tellVerdict } from '../notifications/verdicts'

export type Report = {
  _id: string
  at: number
  fromId: string
  /** Who is meant, or whose post. */
  aboutId: string
  postId?: string
  category: ReportCategory
  reason: string
  status: 'pending' | 'resolved' | 'action_taken'
}

declare module '../core/db' {
  interface Db {
    /** What people have told the staff, the newest first. */
    reports: Report[]
  }
}

export const makeReport = (report: Omit<Report, '_id' | 'status'> & Partial<Report>): Report => ({
  _id: randomUUID(),
  status: 'pending',
  ...report,
})

/** The staff's word on it. Both hear: who told of it, and who gets a warning. */
export function review(service: Service, report: Report, isViolation: boolean): void {
  const { aboutId, fromId } = report
  report.status = isViolation ? 'action_taken' : 'resolved'
  tellVerdict(service, fromId, { about: 'report', isApproved: isViolation })
  // Without the words of whoever reported them.
  if (isViolation) tellOfDeed(service, aboutId, 'warning')
}

const SHOWN = 50

/** For the operator's page. */
export const reportCards = ({ people, reports }: Pick<Db, 'people' | 'reports'>) =>
  reports.slice(0, SHOWN).map(({ at, aboutId, category, fromId, postId, reason }) => {
    const [from, about] = [fromId, aboutId].map((id) => people.get(id)).map((user) => (user ? shortName(user) : '?'))
    return { at, from, about: postId ? `a post of ${about}` : about, category, reason }
  })
