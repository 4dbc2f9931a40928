import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { authEvents } from '@/core/buses'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { kv } from '@/platform/storage/kv'
import { navigateFromNotification } from './navigateFromNotification'
import { leavePendingRoute, openPendingRoute, routeOfPush } from './pendingRoute'

vi.mock('./navigateFromNotification', () => ({ navigateFromNotification: vi.fn() }))
vi.mock('@/features/visit/leaveRoomFor', () => ({ leaveRoomFor: vi.fn() }))

const page = vi.mocked(leaveRoomFor)
const notification = vi.mocked(navigateFromNotification)
const opened = () => [...page.mock.calls, ...notification.mock.calls]

let stored: Record<string, string>
beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  stored = { accessToken: 'a' }
  vi.spyOn(kv, 'get').mockImplementation(async (key) => stored[key] ?? null)
  vi.spyOn(kv, 'set').mockImplementation(async (pairs) => void Object.assign(stored, pairs))
  vi.spyOn(kv, 'remove').mockImplementation(async (...keys) => {
    for (const key of keys) delete stored[key]
  })
})
afterEach(() => vi.useRealTimers())

const reminder = { type: 'party_reminder', actionData: null }
const actionData = '{"sessionId":"s1"}'

test.each<[push: object, route: string | null]>([
  [{ type: 'agency_invitation_ready' }, 'invitations'],
  [{ type: 'support_reply' }, 'support'],
  [{ type: 'support_new', actionData }, 'support_staff:s1'],
  [{ type: 'support_message', actionData: '{"session' }, 'support_staff'],
  [{ type: 'party_reminder' }, `party:${JSON.stringify(reminder)}`],
  [{ type: 'party_started', actionData }, `party:${JSON.stringify({ type: 'party_started', actionData })}`],
  [{ type: 'like_post' }, null],
  [{}, null],
])('a tap on %o leaves %s', (data, route) => expect(routeOfPush({ ...data })).toBe(route))

test.each<[string, unknown[]]>([
  ['invitations', ['Notification', { tab: 'invitations' }]],
  ['support', ['SupportChat', undefined]],
  ['support_staff', ['StaffHub', undefined]],
  ['support_staff:', ['StaffHub', undefined]],
  ['support_staff:s1:s2', ['SupportStaffChat', { sessionId: 's1' }]],
  [`party:${JSON.stringify(reminder)}`, [reminder]],
  ['party:{"type"', [null]],
])('%s is opened once, although the start and a return to the app overlap', async (value, expected) => {
  await leavePendingRoute(value)
  await Promise.all([openPendingRoute(), openPendingRoute()])
  expect(stored).toEqual({ accessToken: 'a' })
  expect(opened()).toEqual([])
  vi.advanceTimersByTime(300)
  expect(opened()).toEqual([expected])
})

test('what a newer version may understand stays stored', async () => {
  await leavePendingRoute('Support')
  await openPendingRoute()
  vi.runAllTimers()
  expect([stored.pendingNavRoute, opened()]).toEqual(['Support', []])
})

test('nothing opens for the next person: neither after a sign-out nor by a tap before they sign in', async () => {
  await leavePendingRoute('support')
  authEvents.emit('AUTH_LOGOUT')
  await openPendingRoute()

  stored = {}
  await leavePendingRoute('support')
  await openPendingRoute()
  vi.runAllTimers()
  expect(opened()).toEqual([])
})

test('a store that fails opens nothing, and later runs go on', async () => {
  await leavePendingRoute('support')
  vi.mocked(kv.remove).mockRejectedValueOnce(new Error('disk'))
  await openPendingRoute()
  vi.runAllTimers()
  expect(opened()).toEqual([])
  await openPendingRoute()
  vi.runAllTimers()
  expect(page).toHaveBeenCalledWith('SupportChat', undefined)
})
