import { ACCOUNT_REQUEST_TYPES } from '@protocol/accountRequests'
import type { SessionUser } from '@protocol/auth'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { carryOut, decide, setDue } from './decide'
import { addRequest, openRequest, requestsOf, type StoredRequest } from './requests'
import { sampleRequests } from './sampleRequests'

const DAY = 24 * 3_600_000

/** What the staff's page has no buttons for. */
export const area: Area = (service) => {
  const { clock, control, db } = service
  const type = ACCOUNT_REQUEST_TYPES
  const none = () => refuse('NO_REQUEST', 'They have no such request.')
  const deletionOf = (user: SessionUser): StoredRequest => openRequest(db, user, 'account_delete') ?? none()

  control.add({
    area: 'Account requests',
    label: 'Refuse with a reason',
    fields: () => ({
      type,
      reason: 'Please settle your open payments first.',
      note: 'Two withdrawals are on their way.',
    }),
    runFor: (user, { type, ...words }) => decide(service, openRequest(db, user, type) ?? none(), false, words),
  })
  control.add({
    area: 'Account requests',
    label: 'Days until the deletion',
    fields: () => ({ days: 1 }),
    runFor: (user, { days }) => setDue(service, deletionOf(user), clock.now() + days * DAY),
  })
  control.add({
    area: 'Account requests',
    label: 'Carry out',
    fields: () => ({ type }),
    runFor(user, { type }) {
      const approved = requestsOf(db, user._id).find((one) => one.type === type && one.dueAt && !one.isSample)
      carryOut(service, approved ?? none())
    },
  })
  control.add({
    area: 'Account requests',
    label: 'A long history of requests',
    runFor(user) {
      for (const request of sampleRequests(user, clock.now())) addRequest(db, request)
    },
  })
}
