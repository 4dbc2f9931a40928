import type { AgencyInvitation } from '@protocol/agencies'
import type { AppNotification } from '@protocol/notifications'
import { useEffect, useEffectEvent, useState } from 'react'
import { useSocket } from '@/core/connection/socket'
import { logger } from '@/core/faults/logger'
import { textIn } from '@/core/records'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { unlessMoved } from '@/features/visit/unlessMoved'
import { isSilent } from '@/ui/sheets/failureText'
import { handleContractChangeTap } from '../answers/answerDialogs'
import { givenAnswer, tellAnswer } from '../answers/givenAnswer'
import { navigateFromNotification } from '../navigateFromNotification'
import { markAsRead, markAsReadViaSocket } from '../notificationsApi'
import { refreshUnreadCount } from '../unreadCount'
import type { Tap } from './NotificationRow'
import type { useInvitations } from './useInvitations'
import type { useNotificationList } from './useNotificationList'

type Parts = {
  list: ReturnType<typeof useNotificationList>
  invitations: ReturnType<typeof useInvitations>
  showInvitations: () => void
}

const contractKeys = ['contractChangeRequested', 'contractChangeRequestedByBroadcaster']
/** Whoever gets one chooses an ID with it. */
const couponKeys = ['specialIdGift', 'rewardReceivedSpecialId']

/** What a tap on a row does, and what is open because of it. */
export function useDeeds({ list, invitations, showInvitations }: Parts) {
  const { socket } = useSocket()
  /** `provisional`: the server's list doesn't have it. */
  const [invitation, setInvitation] = useState<{ id: string; provisional?: AgencyInvitation } | null>(null)
  // Rows hand over what was tapped. A function of its own for each drawing would draw all of them again.
  const [tapped, setTapped] = useState<Tap | null>(null)

  async function read({ _id, isRead }: AppNotification): Promise<void> {
    if (isRead) return
    if (socket?.connected) markAsReadViaSocket(socket, _id)
    else {
      await markAsRead(_id)
      refreshUnreadCount()
    }
    list.setRead((row) => row._id === _id)
  }

  async function openInvitation(notification: AppNotification): Promise<void> {
    const id = notification.data?.invitationId
    if (!id) return showInvitations()
    const isMeant = ({ _id }: AgencyInvitation) => _id === String(id)
    const known = invitations.list.some(isMeant)
    const fresh = known ? undefined : await unlessMoved(invitations.reload)
    // Without the list nobody knows what was offered.
    if (known || fresh) {
      const provisional = known || fresh?.some(isMeant) ? undefined : invitationIn(notification)
      setInvitation({ id: String(id), provisional })
    }
  }

  async function open(notification: AppNotification): Promise<void> {
    await unlessMoved(() => read(notification))
    const { type, i18nKey = '', data } = notification
    if (type === 'agency_invitation_ready' && data) return openInvitation(notification)
    const given = givenAnswer(notification)
    if (given) return tellAnswer(notification, given)
    if (data?.contractChange && contractKeys.includes(i18nKey)) return handleContractChangeTap(notification)
    if (type === 'agency_invitation' && data?.transferId && data.informational) return
    if (type === 'admin_announcement' && data?.grantedBy) {
      return leaveRoomFor('Mall', { inventoryOnly: true, type: couponKeys.includes(i18nKey) ? 'specialId' : undefined })
    }
    await navigateFromNotification(notification)
  }

  const carryOut = useEffectEvent(({ notification }: Tap) =>
    open(notification).catch(
      (error) => isSilent(error) || logger.error(error, { kind: 'notification', id: notification._id }),
    ),
  )
  useEffect(() => {
    if (tapped) carryOut(tapped)
  }, [tapped])

  const shown = invitations.list.find(({ _id }) => _id === invitation?.id) ?? invitation?.provisional
  return {
    onOpen: setTapped,
    invitation: shown ?? null,
    openInvitation: (id: string) => setInvitation({ id }),
    closeInvitation: () => setInvitation(null),
  }
}

/** As far as the notification itself tells of it. */
function invitationIn({ data, createdAt }: AppNotification): AgencyInvitation {
  return {
    _id: String(data?.invitationId),
    agency: { name: textIn(data, 'agencyName') },
    invitationType: data?.invitationType === 'assistant' ? 'assistant' : 'broadcaster',
    commissionShare: Number(data?.commissionShare) || undefined,
    userStatus: 'pending',
    adminStatus: '',
    finalStatus: 'pending_user',
    createdAt,
  }
}
