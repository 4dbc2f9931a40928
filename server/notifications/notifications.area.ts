/*
 * Serves people their inbox: reading it in pages, counting, marking as read and deleting, over
 * routes and, in part, socket events. Changes build a new list and hand it to setList, which also
 * lets the person's devices know the new count. Requests still waiting for an answer can't be
 * deleted, alone or with the rest.
 */
import { pageOf } from '../core/pages'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { onDeletion } from '../people/deletePerson'
import { listOf, setList, tellCount, unreadOf } from './notify'
import { isWaiting } from './requests'

/** What people are told of. */
export const area: Area = (service) => {
  const { db, onEvent, push, route, seed } = service
  seed('heardOfCrowd', () => new Map())
  // Their name stands in the words, too.
  onDeletion(service, ({ _id }) => {
    db.notifications.delete(_id)
    for (const [userId, list] of db.notifications) {
      // Only lists that got shorter are set again, so nobody else's devices are told of a change.
      const rest = list.filter(({ sender }) => sender?._id !== _id)
      if (rest.length < list.length) setList(service, userId, rest)
    }
  })

  route('GET /notifications', ({ user, params }) => {
    const { type, isRead } = params
    // Query values are text: isRead=false arrives as "false", which counts as given and finds the
    // unread.
    const wanted = listOf(db, user._id).filter(
      (each) => (!type || each.type === type) && (!isRead || String(each.isRead) === isRead),
    )
    const { rows, pagination } = pageOf(wanted, params)
    const { hasMore, total } = pagination
    // 45 rows at 20 a page make 3 pages. A limit that is missing or 0 counts as 10 here.
    const totalPages = Math.ceil(total / (Number(params.limit) || 10))
    return { notifications: rows, pagination: { currentPage: Number(params.page) || 1, totalPages, hasMore } }
  })
  route('GET /notifications/count', ({ user }) => ({ unreadCount: unreadOf(db, user._id) }))

  /** Without an id, all of them. */
  const read = (userId: string, id?: string) =>
    setList(
      service,
      userId,
      listOf(db, userId).map((each) => (id === undefined || each._id === id ? { ...each, isRead: true } : each)),
    )
  route('PUT /notifications/read/:id', ({ user, params }) => read(user._id, params.id))
  route('PUT /notifications/read-all', ({ user }) => read(user._id))
  onEvent('notification_read', (user, { notificationId }) => read(user._id, String(notificationId)))
  onEvent('notification_clear_all', (user) => {
    read(user._id)
    push.toUser(user._id, 'notification_clear_all', { success: true })
  })
  onEvent('get_notification_count', (user) => tellCount(service, user._id))

  // Whatever is gone already counts as done.
  route('DELETE /notifications/:id', ({ user, params }) => {
    const rest = listOf(db, user._id).filter((each) => {
      const isMeant = each._id === params.id
      // refuse throws out of the filter, before setList, so the inbox stays as it was.
      if (isMeant && isWaiting(service, each)) refuse('NOT_ANSWERED', 'Please answer this first.')
      return !isMeant
    })
    setList(service, user._id, rest)
  })
  route('DELETE /notifications', ({ user }) =>
    setList(
      service,
      user._id,
      listOf(db, user._id).filter((each) => isWaiting(service, each)),
    ),
  )
}
