/*
 * Loads the application forms and sample applications into the store and connects three calls to
 * the functions in `applications`. The call for somebody's own applications filters by the
 * signed-in user and sends records without the answers they gave.
 */
import type { Area } from '../core/service'
import { applicationRecord, applicationsOf, apply, formFor } from './applications'
import { sampleApplications } from './sampleApplications'
import { sampleForms } from './sampleForms'

/** People who want to earn something here. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('roleForms', sampleForms)
  seed('applications', () => sampleApplications(clock.now()))

  route('GET /economy/forms/:role', ({ params: { role } }) => ({ form: formFor(db, role) }))
  route('POST /economy/role/apply', ({ user, body }) => apply(service, user, body))
  route('GET /economy/role/my-application', ({ user }) => ({
    applications: applicationsOf(db, user._id).map(applicationRecord),
  }))
}
