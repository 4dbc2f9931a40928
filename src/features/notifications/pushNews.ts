import { textIn } from '@/core/records'
import { isAuthenticated } from '@/core/session'
import type { PushData } from '@/platform/push.types'
import { showInvitationBanner } from './invitationBanner'
import { fireDomainEvent } from './liveNews'
import { leavePendingRoute, routeOfPush } from './pendingRoute'
import { refreshUnreadCount, takeUnreadCount } from './unreadCount'

/** A push message that comes while the app is open. Its toast comes over the live connection. */
export async function hearPush(data: PushData): Promise<void> {
  // It is meant for whoever was signed in here last.
  if (!(await isAuthenticated())) return
  const type = textIn(data, 'type')
  if (type === 'agency_invitation_ready') {
    showInvitationBanner()
    return refreshUnreadCount()
  }
  if (type) fireDomainEvent(type)
  if (!takeUnreadCount(data.unreadCount)) await refreshUnreadCount()
}

/** Somebody has tapped a push message, which may have started the app. */
export async function hearPushTap(data: PushData): Promise<void> {
  const route = routeOfPush(data)
  if (route) await leavePendingRoute(route)
}
