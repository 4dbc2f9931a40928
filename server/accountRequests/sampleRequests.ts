import type { AccountRequestStatus } from '@protocol/accountRequests'
import type { SessionUser } from '@protocol/auth'
import { idOf } from '../people/samplePeople'
import type { StoredRequest } from './requests'

const DAY = 24 * 3_600_000
const DELETIONS = 23
const EXPORTS = 4

/** The last one is newer than all apps. */
const statuses = [
  'pending_admin',
  'approved',
  'completed',
  'rejected',
  'user_cancelled',
  'cancel_requested',
  'cancel_rejected',
  'on_hold',
] as AccountRequestStatus[]

const reasons = [
  'I need a break',
  'Uygulamayı artık kullanmıyorum',
  'I have made a second account by mistake, and all my friends are on the other one. Please delete only this one, and leave my family and my room to my sister, who has looked after both of them since the summer.',
]

const refusal = {
  adminNotes: 'Two withdrawals were still on their way when this request came in.',
  rejectionReason: 'Please settle your open payments first.',
}

/** Every status, for whoever looks at the history. The oldest first. */
export const sampleRequests = ({ _id: userId, email = '' }: SessionUser, now: number): Omit<StoredRequest, '_id'>[] =>
  Array.from({ length: DELETIONS + EXPORTS }, (_, i) => {
    const age = DELETIONS + EXPORTS - i
    const status = statuses[age % statuses.length] ?? 'completed'
    return {
      userId,
      type: i < EXPORTS ? 'data_export' : 'account_delete',
      status,
      email,
      reason: reasons[i % reasons.length] ?? '',
      at: now - age * 9 * DAY,
      isSample: true,
      ...(status === 'approved' && { dueAt: now + (age % 5) * DAY }),
      ...(status.endsWith('rejected') && refusal),
    }
  })

const HOUR = DAY / 24

/** What simulated people wait for from the start. One has thought again, two days before the end. */
export const waitingFromStart = (now: number): StoredRequest[] => [
  {
    ...{ _id: idOf('somebody stays'), userId: idOf('guest-210'), type: 'account_delete', status: 'cancel_requested' },
    ...{ email: 'guest-210@example.com', reason: reasons[0] ?? '', at: now - 5 * DAY, dueAt: now + 2 * DAY },
  },
  {
    ...{ _id: idOf('somebody leaves'), userId: idOf('guest-221'), type: 'account_delete', status: 'pending_admin' },
    ...{ email: 'guest-221@example.com', reason: reasons[2] ?? '', at: now - 9 * HOUR },
  },
  {
    ...{ _id: idOf('somebody asks'), userId: idOf('guest-234'), type: 'data_export', status: 'pending_admin' },
    ...{ email: 'guest-234@example.com', reason: 'Ich ziehe um und möchte meine Fotos behalten.', at: now - 3 * HOUR },
  },
]
