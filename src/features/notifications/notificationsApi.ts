import type { NotificationRoutes } from '@protocol/notifications'
import { call } from '@/core/calls/call'
import type { AppSocket } from '@/core/connection/socket'

type Filters = Pick<NotificationRoutes['GET /notifications']['query'], 'type' | 'category' | 'isRead'>

export const getNotifications = (page = 1, limit = 20, { type, category, isRead }: Filters = {}) =>
  call('GET /notifications', { page, limit, type, category, isRead })

export const getUnreadCount = () => call('GET /notifications/count')

export const markAsRead = (id: string) => call('PUT /notifications/read/:id', { id })

export const markAllAsRead = () => call('PUT /notifications/read-all')

export const deleteNotification = (id: string) => call('DELETE /notifications/:id', { id })

export const deleteAllNotifications = () => call('DELETE /notifications')

/** Over the live connection nobody waits for an answer. */
export function markAsReadViaSocket(socket: AppSocket | null, notificationId: string): void {
  if (socket?.connected) socket.emit('notification_read', { notificationId })
  else markAsRead(notificationId).catch(() => {})
}

export function markAllAsReadViaSocket(socket: AppSocket | null): void {
  if (socket?.connected) socket.emit('notification_clear_all', {})
  else markAllAsRead().catch(() => {})
}
