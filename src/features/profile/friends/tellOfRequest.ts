import { showInTurn } from '@/core/busy'
import type { PersonEvent } from '@/features/people/relationship'
import { someUser } from '@/features/people/unnamed'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'

const t = i18n.bind('screens')

const tell = (news: { message: string } & Parameters<typeof dialog.tell>[0]) =>
  showInTurn(news.message, () => dialog.tell({ ...news, isNews: true }))

/** Whoever looks at somebody reads that they ask to be friends, or say yes. */
export function tellOfRequest(event: PersonEvent, { userId, viewerId }: { userId: string; viewerId: string }): void {
  const title = t('userProfile.friendRequest')
  if (event.event === 'friend_request_received' && event.senderId === userId && event.receiverId === viewerId) {
    const message = t('userProfile.friendRequestSent', { name: event.senderName ?? someUser })
    tell({ title, message, icon: 'person-add-outline', iconColor: colors.genderFemale })
  }
  // Whoever has accepted knows.
  if (event.event === 'friend_request_accepted' && event.accepterId === userId && event.requesterId === viewerId) {
    const message = t('userProfile.friendRequestAccepted', { name: event.accepterName ?? someUser })
    tell({ title, message, icon: 'people-outline', iconColor: colors.success })
  }
}
