import type { AgencyInvitation } from '@protocol/agencies'
import type { AppNotification } from '@protocol/notifications'
import { useEffect, useEffectEvent, useState } from 'react'
import { useSocket } from '@/core/connection/socket'
import { logger } from '@/core/faults/logger'
import { textIn } from '@/core/records'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { unlessMoved } from '@/features/visit/unlessMoved'
import { isSilent } from '@/ui/sheets/failureText'
import { handleContractChangeTap, handleIncomingTransferTap } from '../answers/answerDialogs'
import { localizeNotif } from '../localizeNotif'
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

/** What a tap on a row does, and what is open because of it. */
export function useDeeds({ list, invitations, showInvitations }: Parts) {
  const { socket } = useSocket()
  /** `provisional`: the server's list doesn't have it. */
  const [invitation, setInvitation] = useState<{ id: string; provisional?: AgencyInvitation } | null>(null)
  const [transfer, setTransfer] = useState<AppNotification | null>(null)
  // Rows hand over what was tapped. A function of its own for each drawing would draw all of them again.
  const [tapped, setTapped] = useState<Tap | null>(null)

  const setRead = (id: string) => list.setRead(({ _id }) => _id === id)

  async function read({ _id, isRead }: AppNotification): Promise<void> {
    if (isRead) return
    if (socket?.connected) markAsReadViaSocket(socket, _id)
    else {
      await markAsRead(_id)
      refreshUnreadCount()
    }
    setRead(_id)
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
    const { _id, type, i18nKey = '', data } = notification
    if (type === 'agency_invitation_ready' && data) return openInvitation(notification)
    const texts = localizeNotif(notification)
    if (data?.contractChange && contractKeys.includes(i18nKey)) return handleContractChangeTap(notification, texts)
    if (type === 'agency_invitation' && data?.transferId) {
      if (data.incoming === true) return handleIncomingTransferTap(notification, texts, () => setRead(_id))
      return data.informational ? undefined : setTransfer(notification)
    }
    if (type === 'admin_announcement' && data?.grantedBy) return leaveRoomFor('Mall', { inventoryOnly: true })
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
    transfer,
    closeTransfer: () => setTransfer(null),
    transferAnswered: () => transfer && setRead(transfer._id),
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
