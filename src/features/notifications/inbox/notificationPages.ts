import { ApiError } from '@protocol/apiError'
import type { AppNotification, NotificationRoutes } from '@protocol/notifications'
import { isRecord, recordsIn, textIn } from '@/core/records'
import { actionText } from '../notificationAction'
import { getNotifications } from '../notificationsApi'

export type NotificationFilter = 'all' | 'unread'

type Rows = readonly AppNotification[]
type NotificationPart = { rows: Rows; hasMore: boolean }

const PAGE = 20

/** What of a record from outside the inbox can show; null when nobody could name it. */
export function readNotification(record: unknown): AppNotification | null {
  const _id = textIn(record, '_id')
  if (!isRecord(record) || !_id) return null
  const { sender, data } = record
  return {
    ...record,
    _id,
    type: textIn(record, 'type') ?? '',
    title: textIn(record, 'title') ?? '',
    message: textIn(record, 'message') ?? '',
    sender: isRecord(sender) ? sender : null,
    data: isRecord(data) ? data : null,
    isRead: record.isRead === true,
    createdAt: actionText(record.createdAt),
  }
}

export async function loadNotifications(page: number, filter: NotificationFilter): Promise<NotificationPart> {
  return readPart(await getNotifications(page, PAGE, filter === 'unread' ? { isRead: false } : {}))
}

type Answer = NotificationRoutes['GET /notifications']['data'] | AppNotification[] | undefined

export function readPart(answer: Answer): NotificationPart {
  const list = Array.isArray(answer) ? answer : answer?.notifications
  // An answer without a list doesn't mean that there are none.
  if (!Array.isArray(list) && list !== null) throw new ApiError('refused', 'Failed to fetch notifications')
  const pagination = Array.isArray(answer) ? undefined : answer?.pagination
  const { hasMore, currentPage = 0, totalPages } = pagination ?? {}
  const count = list?.length ?? 0
  return {
    rows: recordsIn(list).flatMap((record) => readNotification(record) ?? []),
    // After an empty page there is no other, whatever it says.
    hasMore:
      count > 0 && (hasMore ?? (totalPages === undefined ? count >= PAGE : Number(currentPage) < Number(totalPages))),
  }
}

/**
 * Where the list goes on. Each row that was read or deleted since has moved the rest up, so the next page
 * follows from how many of the loaded ones the server still counts.
 */
export function pageAfter(rows: Rows, filter: NotificationFilter): number {
  const counted = filter === 'unread' ? rows.filter(({ isRead }) => !isRead).length : rows.length
  return Math.floor(counted / PAGE) + 1
}
