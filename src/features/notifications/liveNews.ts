import type { AppNotification, ModerationNotice, NotificationServerEvents } from '@protocol/notifications'
import { AppEvents } from '@/core/buses'
import { withDedup } from '@/core/connection/withDedup'
import { textIn } from '@/core/records'
import { refreshUser } from '@/core/refreshUser'
import { serverNow } from '@/core/serverClock'
import { i18n } from '@/i18n/i18n'
import { showInvitationBanner } from './invitationBanner'
import { localizeNotif } from './localizeNotif'
import { moderationText } from './moderationText'
import { typeOf } from './notificationTypes'
import { pushToast } from './toasts'
import { countNotification } from './unreadCount'

/** Tells the pages that show what such a notification has changed. */
export async function fireDomainEvent(type: string): Promise<void> {
  const { news } = typeOf(type)
  // Pages show the roles of the stored user, which are older than the notification.
  if (news === 'roles_updated') await refreshUser()
  if (news) AppEvents.emit(news)
}

type Payload = NotificationServerEvents['notification_new']

const notificationIn = (payload: Payload) => payload.notification ?? payload
const idIn = (payload: Payload) => textIn(notificationIn(payload), '_id') ?? null

/** For what must not happen again when the server repeats itself. */
export const oncePerNotification = (hear: (payload: Payload) => void) =>
  withDedup(idIn, hear, { ttlMs: Number.POSITIVE_INFINITY })

export const hearNotification = oncePerNotification((payload) => {
  if (idIn(payload)) take(notificationIn(payload))
})

function take(notification: Partial<AppNotification>): void {
  const { _id, type = '' } = notification
  countNotification()
  fireDomainEvent(type)
  // A present may be a VIP level or an ID, which count at once.
  if (notification.data?.grantedBy) refreshUser()
  if (type === 'agency_invitation_ready') showInvitationBanner()
  if (typeOf(type).isQuiet) return
  pushToast({ ...notification, ...localizeNotif(notification), id: `${_id}_${Date.now()}` })
}

export function hearOfChatRules(notice: ModerationNotice): void {
  const title = i18n.t('moderation.title')
  pushToast({ type: 'warning', id: `moderation_${Date.now()}`, title, message: moderationText(notice, serverNow()) })
}
