import type { PersonEvent } from '@/features/people/relationship'
import { someUser } from '@/features/people/unnamed'
import { i18n } from '@/i18n/i18n'
import { tellInTurn } from '@/ui/sheets/tellInTurn'
import { colors } from '@/ui/theme'

const t = i18n.bind('screens')

/** Whoever looks at somebody reads that they ask to be friends, or say yes. */
export function tellOfRequest(event: PersonEvent, { userId, viewerId }: { userId: string; viewerId: string }): void {
  const title = t('userProfile.friendRequest')
  if (event.event === 'friend_request_received' && event.senderId === userId && event.receiverId === viewerId) {
    const message = t('userProfile.friendRequestSent', { name: event.senderName ?? someUser })
    tellInTurn({ title, message, icon: 'person-add-outline', iconColor: colors.genderFemale })
  }
  // Whoever has accepted knows.
  if (event.event === 'friend_request_accepted' && event.accepterId === userId && event.requesterId === viewerId) {
    const message = t('userProfile.friendRequestAccepted', { name: event.accepterName ?? someUser })
    tellInTurn({ title, message, icon: 'people-outline', iconColor: colors.success })
  }
}
