import type { Answer } from '@protocol/agencies'
import type { AppNotification } from '@protocol/notifications'
import { useEffect } from 'react'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { queryClient, readAnew } from '@/core/queryClient'
import { changeRows } from '@/ui/lists/changeRows'
import { nextNewPage } from '@/ui/lists/pagedRows'
import { usePagedList } from '@/ui/lists/usePagedList'
import { useStillRows } from '@/ui/lists/useStillRows'
import { useSeen } from '@/ui/useSeen'
import { deleteAllNotifications } from '../notificationsApi'
import { dropToastsOf } from '../toasts'
import { loadNotifications, type NotificationFilter, pageAfter, readNotification } from './notificationPages'

type Rows = readonly AppNotification[]

const NOTIFICATIONS = 'notifications'

const isIn = (rows: Rows, { _id }: AppNotification) => rows.some((row) => row._id === _id)

/** Out of every list of the inbox. */
export function takeOut(id: string): void {
  dropToastsOf([{ _id: id }])
  changeRows<AppNotification>([NOTIFICATIONS], (rows) => rows.filter(({ _id }) => _id !== id))
}

/** What was asked there has its answer, and isn't asked again. */
export const writeAnswer = (id: string, answer: Answer) =>
  changeRows<AppNotification>([NOTIFICATIONS], (rows) =>
    rows.map((row) => (row._id === id ? { ...row, data: { ...row.data, answer } } : row)),
  )

/** Whoever couldn't answer may have done so on another device. */
export const reloadNotifications = () => readAnew([[NOTIFICATIONS]])

const shownRows = () =>
  queryClient.getQueriesData<{ rows: Rows }>({ queryKey: [NOTIFICATIONS] }).flatMap(([, list]) => list?.rows ?? [])

/** What somebody was told, the newest first. New ones come in by themselves. */
export function useNotificationList(filter: NotificationFilter, enabled: boolean) {
  const list = usePagedList<AppNotification>({
    key: [NOTIFICATIONS, filter],
    enabled,
    load: (_next, _signal, before, now) =>
      nextNewPage(
        before,
        () => pageAfter(now(before), filter),
        (page) => loadNotifications(page, filter),
      ),
  })

  useSocketEvents({
    notification_new(payload) {
      const notification = readNotification(payload.notification ?? payload)
      if (!notification || notification.type === 'agency_invitation_ready') return
      list.update((rows) => (isIn(rows, notification) ? rows : [notification, ...rows]))
    },
  })

  // Whoever leaves has seen them here.
  const isSeen = useSeen(enabled)
  useEffect(() => {
    if (isSeen) return () => dropToastsOf(shownRows())
  }, [isSeen])

  return {
    ...list,
    rows: useStillRows(list.rows, list.idOf, filter),
    setRead(isMeant: (row: AppNotification) => boolean = () => true) {
      dropToastsOf(list.rows.filter(isMeant))
      list.update((rows) => rows.map((row) => (row.isRead || !isMeant(row) ? row : { ...row, isRead: true })))
    },
    /** What still waits for an answer stays. */
    async deleteAll() {
      await deleteAllNotifications()
      dropToastsOf(shownRows())
    },
  }
}
