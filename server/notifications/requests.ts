import type { Answer } from '@protocol/agencies'
import type { AppNotification } from '@protocol/notifications'
import { createHook } from '../core/hook'
import type { Service } from '../core/service'
import { listOf } from './notify'

const removals = createHook<{ notification: AppNotification; keep: () => void }>()

/** `onRemoval(service, ({ notification, keep }) => …)`: somebody may still wait for an answer to it. */
export const onRemoval = removals.on

export function isWaiting(service: Service, notification: AppNotification): boolean {
  let isKept = false
  removals.tell(service, {
    notification,
    keep() {
      isKept = true
    },
  })
  return isKept
}

/** Whoever comes back to the question reads what they said, wherever that was. */
export function writeAnswer(
  { db }: Pick<Service, 'db'>,
  userId: string,
  answer: Answer,
  isMeant: (data: Record<string, unknown>) => boolean,
): void {
  const list = listOf(db, userId).map((each) =>
    each.data && isMeant(each.data) ? { ...each, data: { ...each.data, answer } } : each,
  )
  db.notifications.set(userId, list)
}
