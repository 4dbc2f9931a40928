/*
 * Builds the bar of buttons on a person's card: follow, gifts, message and friend request.
 * Everything but gifts depends on one shared condition, worked out from who the person is and what
 * the profile allows. Follow and friend request stay on the card, where their busy state shows,
 * while gifts and messages close it first.
 */
import type { PublicProfile } from '@protocol/users'
import { useSessionUser } from '@/core/session'
import { handleOpenGiftFromProfile } from '@/features/gifts/openGifts'
import { hasSetting } from '@/features/people/hiddenNames'
import { useAddFriend, useFollow } from '@/features/people/reachOut'
import { deriveFollowing } from '@/features/people/relationship'
import type { Person } from '@/features/people/toPerson'
import { openChat } from '@/features/visit/openChat'
import { useText } from '@/i18n/useText'
import { ActionList } from '@/ui/lists/ActionList'
import { colors } from '@/ui/theme'

type CardActionsProps = {
  person: Person
  /** None of those who hide. */
  profile: PublicProfile | undefined
  /**
   * Leaves only the gift button, since the other three all need isSocial.
   */
  isOwn: boolean
  close: () => void
}

/** How to reach somebody. Who wants to be left alone, or hides, still takes gifts. */
export function CardActions({ person, profile, isOwn, close }: CardActionsProps) {
  const t = useText('liveRoom')
  const isStaff = useSessionUser((user) => user?.role === 'admin' || user?.role === 'moderator')
  const follow = useFollow(person.id)
  const addFriend = useAddFriend(person.id)

  const isSocial = !isOwn && !person.hidden && !hasSetting(profile, 'disableFindMe')
  const isFollowing = profile !== undefined && deriveFollowing(profile)
  // A profile that isn't there, or has no relationship, counts as neither friend nor asked, so the
  // destructuring can't fail on undefined.
  const { isFriend = false, hasSentFriendRequest: isAsked = false } = profile?.relationship ?? {}
  // For actions that lead away from the card: it closes first, then the action runs. The result is
  // a press handler; nothing happens while rendering.
  const closing = (run: () => void) => () => {
    close()
    run()
  }

  // Staff may write to people who aren't their friends, so a moderator can see the message and the
  // friend button side by side. Once a request is sent, its button stays as a sign but has nothing
  // to run.
  return (
    <ActionList
      look="bar"
      items={[
        {
          id: 'follow',
          label: t(isFollowing ? 'userSheet.following' : 'userSheet.follow'),
          icon: isFollowing ? 'checkmark' : 'person-add-outline',
          tone: isFollowing ? 'success' : 'primary',
          busy: follow.busy,
          when: isSocial,
          // Passes the state that the button was showing at the press.
          run: () => follow.run(isFollowing),
        },
        {
          label: t('userSheet.sendGifts'),
          icon: 'gift-outline',
          color: colors.accent,
          run: closing(() => handleOpenGiftFromProfile(person.id, person.name)),
        },
        {
          label: t('userSheet.message'),
          icon: 'chatbubble-ellipses-outline',
          when: isSocial && (isFriend || isStaff),
          run: closing(() => openChat(person)),
        },
        {
          label: t(isAsked ? 'userSheet.requestSent' : 'userSheet.addFriend'),
          icon: isAsked ? 'checkmark' : 'people-outline',
          tone: isAsked ? 'success' : undefined,
          busy: addFriend.busy,
          when: isSocial && !isFriend,
          run: isAsked ? undefined : () => addFriend.run(),
        },
      ]}
    />
  )
}
