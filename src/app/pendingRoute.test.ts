import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { navigateFromNotification } from '@/features/notifications/navigateFromNotification'
import { leaveRoomFor } from '@/features/room/session/leaveRoomFor'
import { kv } from '@/platform/kv'
import { openPendingRoute } from './pendingRoute'

vi.mock('@/features/notifications/navigateFromNotification', () => ({ navigateFromNotification: vi.fn() }))
vi.mock('@/features/room/session/leaveRoomFor', () => ({ leaveRoomFor: vi.fn() }))

const page = vi.mocked(leaveRoomFor)
const notification = vi.mocked(navigateFromNotification)
const opened = () => [...page.mock.calls, ...notification.mock.calls]

let stored: string | null
beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  vi.spyOn(kv, 'get').mockImplementation(async () => stored)
  vi.spyOn(kv, 'remove').mockImplementation(async () => {
    stored = null
  })
})
afterEach(() => vi.useRealTimers())

const reminder = { type: 'party_reminder', actionData: null }

test.each<[string, unknown[]]>([
  ['invitations', ['Notification', { tab: 'invitations' }]],
  ['support', ['SupportChat', undefined]],
  ['support_staff', ['StaffHub', undefined]],
  ['support_staff:', ['StaffHub', undefined]],
  ['support_staff:s1:s2', ['SupportStaffChat', { sessionId: 's1' }]],
  [`party:${JSON.stringify(reminder)}`, [reminder]],
  ['party:{"type"', [null]],
])('%s is opened once, although the start and a return to the app overlap', async (value, expected) => {
  stored = value
  await Promise.all([openPendingRoute(), openPendingRoute()])
  expect(stored).toBeNull()
  expect(opened()).toEqual([])
  vi.advanceTimersByTime(300)
  expect(opened()).toEqual([expected])
})

test('what a newer version may understand stays stored', async () => {
  stored = 'Support'
  await openPendingRoute()
  vi.runAllTimers()
  expect([stored, opened()]).toEqual(['Support', []])
})

test('a store that fails opens nothing, and later runs go on', async () => {
  stored = 'support'
  vi.mocked(kv.remove).mockRejectedValueOnce(new Error('disk'))
  await openPendingRoute()
  vi.runAllTimers()
  expect(opened()).toEqual([])
  await openPendingRoute()
  vi.runAllTimers()
  expect(page).toHaveBeenCalledWith('SupportChat', undefined)
})
