import { useContext, useRef } from 'react'
import { showInTurn } from '@/core/busy'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { navigationRef } from '@/core/pages/navigation'
import { ArePagesCovered } from '@/core/pages/useFocusBackHandler'
import { useSessionUser } from '@/core/session'
import { useText } from '@/i18n/useText'
import { inWords } from '@/ui/sheets/codeSentences'
import { dialog } from '@/ui/sheets/dialog'
import { tellInTurn } from '@/ui/sheets/tellInTurn'
import { colors } from '@/ui/theme'

/** Once the feed has been opened, these come over any page: own videos and friendships. Draws nothing. */
export function FeedNotices({ onVideoReady }: { onVideoReady: () => unknown }) {
  const t = useText('screens')
  const viewerId = useSessionUser((user) => user?._id)
  const isCovered = useContext(ArePagesCovered)
  const title = t('common:titles.friendRequests')
  /** Who waits for the viewer's answer. By its turn, a request may have been taken back or answered. */
  const asking = useRef(new Set<string>())

  useSocketEvents({
    post_video_status({ status, message }) {
      if (status === 'ready') {
        tellInTurn({ title: t('feed.videoReadyTitle'), message: t('feed.videoReadyMessage'), tone: 'success' })
        onVideoReady()
      }
      if (status === 'failed') {
        const reason = inWords(message) || t('feed.videoFailedMessage')
        tellInTurn({ title: t('feed.videoFailedTitle'), message: reason, tone: 'error' })
      }
    },
    friend_request_received({ senderId, senderName = t('common:user') }) {
      if (!senderId || (!isCovered && isOpenProfile(senderId))) return
      asking.current.add(senderId)
      const message = t('feed.friendRequestSent', { name: senderName })
      showInTurn(message, async () => {
        if (!asking.current.has(senderId)) return
        await dialog.tell({ title, message, icon: 'person-add-outline', iconColor: colors.primary, isNews: true })
      })
    },
    friend_request_cancelled({ senderId = '' }) {
      asking.current.delete(senderId)
    },
    friend_request_accepted({ accepterId, requesterId = '', accepterName = t('common:user') }) {
      asking.current.delete(requesterId)
      // Whoever has accepted knows.
      if (!accepterId || requesterId !== viewerId || (!isCovered && isOpenProfile(accepterId))) return
      tellInTurn({ title, message: t('feed.friendRequestAccepted', { name: accepterName }), tone: 'success' })
    },
  })
  return null
}

/** It says the same by itself. */
function isOpenProfile(userId: string | undefined): boolean {
  const page = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined
  return page?.name === 'UserProfile' && (page.params as { userId?: string } | undefined)?.userId === userId
}
