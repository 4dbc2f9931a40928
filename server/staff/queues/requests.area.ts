/*
 * Serves the staff's queues of reports, role requests, user requests and emoji requests, and the
 * list of flagged rooms, all behind the gate for 'reports'. Each call builds its queue anew from
 * the database, so a decision looks for its id among what waits at that moment. decideOn then runs
 * the closure that the entry brought along, and no handler here changes a record by itself.
 */
import { numberedPage } from '../../core/pages'
import { refuse } from '../../core/refuse'
import type { Area } from '../../core/service'
import { gate, worksIn } from '../gate'
import { reportRow, waitingApplications, waitingEmojis, waitingReports, waitingUserRequests } from './requests'
import { decideOn, rowsOf } from './waiting'

/** What people complain about and ask for. */
export const area: Area = (service) => {
  const { db } = service
  const onReports = gate(service, worksIn('reports'))

  onReports('GET /admin/reports', ({ params }) => {
    // Pending reports are left out because waitingReports puts them in front; without this filter
    // they would come twice.
    const settled = db.reports.filter(({ status }) => status !== 'pending').map((report) => reportRow(service, report))
    // Apps read the first page alone, and show what waits.
    const { rows, pagination } = numberedPage([...rowsOf(waitingReports(service)), ...settled], params)
    return { reports: rows, pagination }
  })
  onReports('PUT /admin/reports/:id/review', ({ params, body: { resolution } }) => {
    if (resolution !== 'resolved' && resolution !== 'action_taken') refuse('VALIDATION_ERROR', 'Karar seçin.')
    // 'resolved' becomes an approval, so review gets false as its last argument; 'action_taken'
    // becomes a rejection, and review gets true.
    return decideOn(waitingReports(service), params.id, resolution === 'resolved' ? 'approve' : 'reject')
  })

  onReports('GET /admin/role-requests', ({ params }) => {
    const { rows, pagination } = numberedPage(rowsOf(waitingApplications(service)), params)
    return { requests: rows, pagination }
  })
  // The id is looked up before the action is judged: an id that no longer waits gives 409 even
  // with an unknown action, and an unknown action on a waiting one gives 404.
  onReports('PUT /admin/role-requests/:id/:action', ({ params, body }) =>
    decideOn(waitingApplications(service), params.id, params.action, body.rejectionReason),
  )

  onReports('GET /admin/user-requests', ({ params }) => {
    const { rows, pagination } = numberedPage(rowsOf(waitingUserRequests(service)), params)
    return { requests: rows, pagination }
  })
  onReports('POST /admin/user-requests/:id/:action', ({ params, body }) =>
    decideOn(waitingUserRequests(service), params.id, params.action, body.rejectionReason),
  )

  // The whole queue as a bare array, without pages, unlike the queues above.
  onReports('GET /admin/emoji-requests', () => rowsOf(waitingEmojis(service)))
  onReports('POST /admin/emoji-requests/:id/:action', ({ params, body }) =>
    decideOn(waitingEmojis(service), params.id, params.action, body.rejectionReason),
  )

  onReports('GET /admin/voice/flagged-rooms', () => ({
    rooms: [...db.rooms.values()]
      .filter(({ flagReason }) => flagReason)
      .map(({ _id, flagReason, roomName }) => ({ _id, roomName, flagReason })),
  }))
}
