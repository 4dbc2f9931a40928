/*
 * Offers the forms and lets people apply and look up their own applications. At the start there
 * are the sample forms and one application, Can's, already rejected.
 */
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { applicationRecord, applicationsOf, apply, formFor } from './applications'
import { sampleForms } from './sampleForms'

const DAY = 24 * 3_600_000

/** People who want to earn something here. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('roleForms', sampleForms)
  seed('applications', () => {
    const _id = idOf('application of Can')
    const at = clock.now() - 9 * DAY
    const notes = 'The photo of your ID is too dark to read. Please take it again by daylight.'
    // Reviewed two days after it came in, so a week ago. The const keeps the status a literal
    // instead of just any string.
    const rejected = { status: 'rejected', reviewedAt: at + 2 * DAY, notes } as const
    return new Map([[_id, { _id, userId: idOf('can'), role: 'coindealer', values: {}, at, ...rejected }]])
  })

  route('GET /economy/forms/:role', ({ params: { role } }) => ({ form: formFor(db, role) }))
  route('POST /economy/role/apply', ({ user, body }) => apply(service, user, body))
  route('GET /economy/role/my-application', ({ user }) => ({
    applications: applicationsOf(db, user._id).map(applicationRecord),
  }))
}
