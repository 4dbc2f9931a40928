import type { AppNotification, NotificationSender } from '@protocol/notifications'
import { typeOf } from '../notificationTypes'

/** All from one person, or one that stands alone. */
export type NotificationGroup = {
  key: string
  sender?: NotificationSender | null
  /** The newest first. */
  items: readonly AppNotification[]
  latest: AppNotification
  unreadCount: number
}

const noGroups: readonly NotificationGroup[] = []

function keyOf({ _id, type, sender }: AppNotification): string {
  return sender?._id && !typeOf(type).standsAlone ? `g:${sender._id}` : `n:${_id}`
}

/** Each person stands where their newest one does. A group without news is the very object of `before`. */
export function buildGroups(list: readonly AppNotification[], before = noGroups): readonly NotificationGroup[] {
  const members = new Map<string, AppNotification[]>()
  for (const notification of list) {
    const key = keyOf(notification)
    const group = members.get(key)
    if (group) group.push(notification)
    else members.set(key, [notification])
  }
  const known = new Map(before.map((group) => [group.key, group]))
  return [...members].map(([key, items]) => {
    const old = known.get(key)
    const isSame = old?.items.length === items.length && items.every((item, i) => item === old.items[i])
    return isSame && old ? old : toGroup(key, items)
  })
}

function toGroup(key: string, items: readonly AppNotification[]): NotificationGroup {
  const [latest] = items as [AppNotification]
  return { key, sender: latest.sender, items, latest, unreadCount: items.filter(({ isRead }) => !isRead).length }
}
