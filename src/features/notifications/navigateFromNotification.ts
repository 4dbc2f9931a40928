import type { AppNotification } from '@protocol/notifications'
import { getUserId } from '@protocol/rules/roomRoles'
import { isRecord, textIn } from '@/core/records'
import { getUser, sessionNumber } from '@/core/session'
import { toPerson } from '@/features/people/toPerson'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { openChat } from '@/features/visit/openChat'
import { unlessMoved } from '@/features/visit/unlessMoved'
import { loadPart } from '@/ui/loadPart'
import { actionText, readAction } from './notificationAction'
import { type OpenRule, typeOf } from './notificationTypes'
import { openPartyAction } from './openPartyAction'

/** Opens what a notification is about, if anything. Never fails. */
export async function navigateFromNotification(
  notification: Partial<AppNotification> | null | undefined,
): Promise<void> {
  if (!notification || opensByAction(notification)) return
  const { open } = typeOf(notification.type ?? '')
  await rules[open](notification, targetOf(notification))
}

function opensByAction({ actionData, data }: Partial<AppNotification>): boolean {
  const action = readAction(actionData || data?.actionData)
  switch (action?.action) {
    case 'join_room':
      return Boolean(action.partyId) && openPartyAction(action)
    case 'open_party':
    case 'open_party_star':
      return openPartyAction(action)
    case 'open_staff_hub': {
      const tab = actionText(action.tab)
      leaveRoomFor('StaffHub', tab ? { tab } : undefined)
      return true
    }
    case 'open_security':
      leaveRoomFor('Security')
      return true
    default:
      return false
  }
}

/** Whom it is about; otherwise whoever caused it. */
const targetOf = ({ relatedUser, sender }: Partial<AppNotification>): string =>
  getUserId(relatedUser) || getUserId(sender)

type Rule = (notification: Partial<AppNotification>, userId: string) => unknown

const openPerson: Rule = (_, userId) => userId && leaveRoomFor('UserProfile', { userId })

const rules: Record<OpenRule, Rule> = {
  nothing: () => {},
  person: openPerson,
  post: (notification, userId) =>
    userId && leaveRoomFor('UserProfile', { userId, scrollToPost: textIn(notification, 'relatedPost') ?? '' }),
  comments: (notification, userId) => {
    const postId = textIn(notification, 'relatedPost')
    if (postId) leaveRoomFor('Comments', { postId })
    else openPerson(notification, userId)
  },
  friendRequests: () => leaveRoomFor('FriendRequests'),
  // Here people go by their name, as in their conversation.
  chat: ({ sender }, userId) => userId && sender && openChat(toPerson({ ...sender, _id: userId }, { byName: true })),
  wallet: () => leaveRoomFor('Diamond'),
  creatorHub: openCreatorHub,
  invitations: () => leaveRoomFor('Notification', { tab: 'invitations' }),
  couple: ({ sender }, userId) => userId && leaveRoomFor('Relationship', { userId, ...knownOf(sender) }),
  guardian: ({ sender }, userId) =>
    userId &&
    leaveRoomFor('Guardian', { userId, ...knownOf(sender), userFrame: textIn(sender, 'equippedFrameUrl') ?? null }),
  level: () => leaveRoomFor('UserLevel'),
  ownParties: () => leaveRoomFor('PartySquare', { tab: 'mine' }),
  parties: () => leaveRoomFor('PartySquare'),
  partyStar: () => leaveRoomFor('PartyStar'),
  support: () => leaveRoomFor('SupportChat'),
}

const knownOf = (sender: unknown) => ({
  userName: textIn(sender, 'username'),
  userAvatar: textIn(sender, 'profilePicture'),
})

async function openCreatorHub(notification: Partial<AppNotification>): Promise<void> {
  const { type, data } = notification
  // The hub of an owner doesn't show who wants to leave.
  if (type === 'agency_invitation' && isRecord(data) && data.transferId && !data.informational) {
    const part = await loadPart(() => unlessMoved(() => import('./answers/openTransfer')))
    return part?.openTransfer(notification)
  }
  const session = sessionNumber()
  const businessRoles = (await getUser())?.businessRoles
  if (session !== sessionNumber()) return
  leaveRoomFor('CreatorHub', { businessRoles: Array.isArray(businessRoles) ? businessRoles : [] })
}
