import type { StaffUserRequest } from '@protocol/accountRequests'
import type { SessionUser } from '@protocol/auth'
import { staffRights } from '@protocol/rules/staffRights'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { numberedPage } from '../users/pages'
import { decide } from './decide'
import { type StoredRequest, waitingRequests } from './requests'

/** All that somebody needs to decide. */
const staffRecord = ({ people }: Db, request: StoredRequest): StaffUserRequest => ({
  _id: request._id,
  user: { _id: request.userId, username: people.get(request.userId)?.username },
  type: request.status === 'cancel_requested' ? 'cancel_account_delete' : request.type,
  details: [request.reason, request.feedback, request.type === 'data_export' && request.email]
    .filter(Boolean)
    .join(' · '),
  createdAt: new Date(request.at).toISOString(),
})

/** The same requests, for those who decide. */
export const area: Area = (service) => {
  const { db, route } = service
  const checkRights = (user: SessionUser) =>
    staffRights(user).areas.includes('reports') || refuse('NO_PERMISSION', 'You do not decide on requests.', 403)

  route('GET /admin/user-requests', ({ user, params }) => {
    checkRights(user)
    const { rows, pagination } = numberedPage(waitingRequests(db), params)
    return { requests: rows.map((request) => staffRecord(db, request)), pagination }
  })
  route('POST /admin/user-requests/:id/:action', ({ user, params, body }) => {
    checkRights(user)
    const { id, action } = params
    if (action !== 'approve' && action !== 'reject') refuse('NOT_FOUND', `Nobody can ${action} a request.`, 404)
    const request = db.accountRequests.get(id) ?? refuse('REQUEST_NOT_FOUND', 'There is no such request.', 404)
    decide(service, request, action === 'approve', { reason: body.rejectionReason })
  })
}
