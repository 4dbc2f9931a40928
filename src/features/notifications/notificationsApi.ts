import type { NotificationRoutes } from '@protocol/notifications'
import { call } from '@/core/calls/call'
import type { AppSocket } from '@/core/connection/socket'

type Filters = Pick<NotificationRoutes['GET /notifications']['query'], 'type' | 'category' | 'isRead'>

export const getNotifications = (page = 1, limit = 20, { type, category, isRead }: Filters = {}) =>
  call('GET /notifications', { page, limit, type, category, isRead }, undefined, {
    fallback: 'Failed to fetch notifications',
  })

export const getUnreadCount = () =>
  call('GET /notifications/count', {}, undefined, { fallback: 'Failed to fetch unread count' })

export const markAsRead = (id: string) =>
  call('PUT /notifications/read/:id', { id }, undefined, { fallback: 'Failed to mark notification as read' })

export const markAllAsRead = () =>
  call('PUT /notifications/read-all', {}, undefined, { fallback: 'Failed to mark all notifications as read' })

export const deleteNotification = (id: string) =>
  call('DELETE /notifications/:id', { id }, undefined, { fallback: 'Failed to delete notification' })

export const deleteAllNotifications = () =>
  call('DELETE /notifications', {}, undefined, { fallback: 'Failed to delete all notifications' })

/** Over the live connection nobody waits for an answer. */
export function markAsReadViaSocket(socket: AppSocket | null, notificationId: string): void {
  if (socket?.connected) socket.emit('notification_read', { notificationId })
  else markAsRead(notificationId).catch(() => {})
}

export function markAllAsReadViaSocket(socket: AppSocket | null): void {
  if (socket?.connected) socket.emit('notification_clear_all', {})
  else markAllAsRead().catch(() => {})
}
