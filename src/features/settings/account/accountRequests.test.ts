import type { OpenRequest } from '@protocol/accountRequests'
import { expect, test } from 'vitest'
import { i18n } from '@/i18n/i18n'
import { badgeOf, countdownOf, deletionStep, isSameName, readOpenRequests } from './accountRequests'

const t = i18n.bind('screens')
const countdown = (deletion: OpenRequest | null) => countdownOf(t, deletion, (days) => days)?.join('')

test.each([
  ['pending_admin', 'withdraw', 'Pending', undefined],
  ['approved', 'cancel', 'Approved', 'Account deletion in 3 days'],
  ['completed', 'ask', 'Completed', undefined],
  ['rejected', 'ask', 'Rejected', undefined],
  ['user_cancelled', 'ask', 'Cancelled by You', undefined],
  ['cancel_requested', 'wait', 'Cancel Requested', undefined],
  ['cancel_rejected', 'cancel', 'Cancellation Denied', 'Cancellation denied — 3 days'],
  ['on_the_moon', 'ask', 'on_the_moon', undefined],
  ['constructor', 'ask', 'constructor', undefined],
])('%s', (status, step, badge, text) => {
  const { deletion } = readOpenRequests({ delete: { requestId: 'r1', status, daysLeft: 3 } })
  expect(deletionStep(deletion)).toBe(step)
  expect(badgeOf(t, status).label).toBe(badge)
  expect(countdown(deletion)).toBe(text)
})

test.each([
  [0, '0 days'],
  [1, '1 day'],
  ['soon', undefined],
  [null, undefined],
  [undefined, undefined],
])('days left: %s', (daysLeft, days) => {
  const { deletion } = readOpenRequests({ delete: { requestId: 'r1', status: 'approved', daysLeft } })
  expect(countdown(deletion)).toBe(days && `Account deletion in ${days}`)
})

test.each([
  [' CAN ', 'Can', true],
  ['irem', 'İrem', true],
  ['ışıl', 'IŞIL', true],
  ['can', 'Burak', false],
  ['c an', 'Can', false],
])('"%s" for %s: %s', (typed, username, isSame) => expect(isSameName(typed, username)).toBe(isSame))

test.each([null, undefined, [], 'none', { delete: null, export: [] }])('nothing is open in %j', (answer) => {
  const none = { deletion: null, dataExport: null }
  expect(readOpenRequests(answer)).toEqual(none)
  expect(deletionStep(null)).toBe('ask')
})
