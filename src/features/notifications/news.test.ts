import { beforeEach, expect, test, vi } from 'vitest'
import { AppEvents, authEvents } from '@/core/buses'
import { refreshUser } from '@/core/refreshUser'
import * as session from '@/core/session'
import { usePendingInvitationBanner } from './invitationBanner'
import { hearNotification } from './liveNews'
import { getUnreadCount } from './notificationsApi'
import { hearPush } from './pushNews'
import { useToasts } from './toasts'
import { takeUnreadCount, useUnreadCount } from './unreadCount'

vi.mock('@/core/refreshUser', () => ({ refreshUser: vi.fn() }))
vi.mock('./notificationsApi', () => ({ getUnreadCount: vi.fn() }))
vi.mock('./pendingRoute', () => ({}))

const news = vi.fn()

const heard = () => ({
  unread: useUnreadCount.getState(),
  toasts: useToasts.getState().toastQueue.map(({ title }) => title),
  news: news.mock.calls.map(([name]) => name),
  banner: usePendingInvitationBanner.getState(),
})
const nothing = { unread: 0, toasts: [], news: [], banner: false }

beforeEach(() => {
  authEvents.emit('AUTH_LOGOUT')
  news.mockReset()
  vi.mocked(refreshUser).mockReset()
  vi.spyOn(AppEvents, 'emit').mockImplementation(news)
  vi.spyOn(session, 'isAuthenticated').mockResolvedValue(true)
  vi.mocked(getUnreadCount).mockResolvedValue({ unreadCount: 3 })
})

let ids = 0

test.each<[string, object, object]>([
  ['coins_received', {}, { toasts: ['Hi'], news: ['wallet_updated'] }],
  ['like_post', {}, { toasts: ['Hi'] }],
  ['from_the_future', { sender: null }, { toasts: ['Hi'] }],
  ['level_up', {}, { news: ['level_updated'] }],
  ['friend_request', {}, { news: ['social_updated'] }],
  ['agency_invitation_ready', {}, { banner: true }],
])('a new %s', (type, fields, expected) => {
  const notification = { _id: `n${ids++}`, type, title: 'Hi', ...fields }
  hearNotification({ notification })
  // The server may repeat itself.
  hearNotification(notification)
  expect(heard()).toEqual({ ...nothing, unread: 1, ...expected })
})

test('a present is taken over once: it may be a VIP level', () => {
  const present = { _id: `n${ids++}`, type: 'admin_announcement', data: { grantedBy: 'can' } }
  hearNotification(present)
  hearNotification({ notification: present })
  expect(refreshUser).toHaveBeenCalledTimes(1)
})

test('pages hear of a new role once it is stored', async () => {
  let store = (_isStored: boolean) => {}
  vi.mocked(refreshUser).mockReturnValueOnce(new Promise((resolve) => (store = resolve)))
  hearNotification({ _id: `n${ids++}`, type: 'role_change_approved', title: 'Hi' })
  expect(heard()).toEqual({ ...nothing, unread: 1, toasts: ['Hi'] })
  store(true)
  await vi.waitFor(() => expect(heard().news).toEqual(['roles_updated']))
})

test('what is no notification is not heard', () => {
  for (const payload of [{}, { type: 'follow' }, { notification: 'text' }]) hearNotification(payload as object)
  expect(heard()).toEqual(nothing)
})

test.each<[string, object, object]>([
  ['with a count', { type: 'follow', unreadCount: '7' }, { unread: 7, news: ['social_updated'] }],
  ['without one', { type: 'like_post', unreadCount: 'many' }, { unread: 3 }],
  ['of an invitation', { type: 'agency_invitation_ready', unreadCount: '7' }, { unread: 3, banner: true }],
])('a push message %s', async (_name, data, expected) => {
  await hearPush({ ...data })
  expect(heard()).toEqual({ ...nothing, ...expected })
})

test('a push message for whoever was signed in before tells nobody', async () => {
  vi.mocked(session.isAuthenticated).mockResolvedValue(false)
  await hearPush({ type: 'agency_invitation_ready' })
  await hearPush({ type: 'follow', unreadCount: '7' })
  expect(heard()).toEqual(nothing)
})

test('a sign-out leaves nothing to the next person', () => {
  takeUnreadCount(4)
  hearNotification({ _id: `n${ids++}`, type: 'follow' })
  hearNotification({ _id: `n${ids++}`, type: 'agency_invitation_ready' })
  authEvents.emit('AUTH_LOGOUT')
  expect(heard()).toMatchObject({ unread: 0, toasts: [], banner: false })
})
