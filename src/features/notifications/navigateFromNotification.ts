import { leaveRoomFor } from '@/features/room/session/leaveRoomFor'

type Notification = { type?: string; actionData?: unknown; sender?: { _id?: string } }

/** Opens what a notification is about: for now, whoever caused it. */
export async function navigateFromNotification(notification: Notification | null | undefined): Promise<void> {
  const userId = notification?.sender?._id
  if (userId) leaveRoomFor('UserProfile', { userId })
}
