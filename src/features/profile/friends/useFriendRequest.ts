import { ApiError } from '@protocol/apiError'
import type { Relationship } from '@protocol/users'
import { postsKey } from '@/features/feed/knownPosts'
import { profileQuery } from '@/features/people/profileQuery'
import { acceptRequest, askToBeFriends, takeRequestBack } from '@/features/people/reachOut'
import { useText } from '@/i18n/useText'
import type { IconName } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'

type Step = {
  send: (userId: string) => Promise<unknown>
  said: 'friendRequestSentMsg' | 'friendRequestCancelled' | 'friendRequestAcceptedMsg'
  icon: IconName
}

const steps = {
  ask: {
    send: askToBeFriends,
    said: 'friendRequestSentMsg',
    icon: 'person-add-outline',
  },
  takeBack: {
    send: takeRequestBack,
    said: 'friendRequestCancelled',
    icon: 'checkmark-circle-outline',
  },
  accept: {
    send: acceptRequest,
    said: 'friendRequestAcceptedMsg',
    icon: 'people-outline',
  },
} satisfies Record<string, Step>

/** What a press does, as they stand to each other now. */
export function nextStep({ hasReceivedFriendRequest, hasSentFriendRequest }: Relationship): keyof typeof steps {
  if (hasReceivedFriendRequest) return 'accept'
  return hasSentFriendRequest ? 'takeBack' : 'ask'
}

/** The one button between two people who aren't friends yet. */
export function useFriendRequest(userId: string) {
  const t = useText('screens')

  return useAction<keyof typeof steps>({
    ask: (step) =>
      step === 'accept'
        ? {
            title: t('userProfile.acceptFriendRequest'),
            message: t('userProfile.wantAcceptFriendRequest'),
            icon: 'person-add-outline',
            iconColor: colors.genderFemale,
            yes: t('common:buttons.accept'),
            no: t('common:buttons.cancel'),
          }
        : null,
    send: (step) => steps[step].send(userId),
    // They may have been faster. Friends may see more posts.
    refresh: [profileQuery(userId).queryKey, postsKey('by', userId)],
    done(_answer, step) {
      const { said, icon } = steps[step]
      dialog.tell({
        title: t('common:status.success'),
        message: t(`userProfile.${said}`),
        icon,
        iconColor: colors.success,
      })
    },
    failed(error, step) {
      const isCoded = step !== 'accept' && error instanceof ApiError && error.kind === 'refused' && error.error
      dialog.fail(error, {
        title: t(isCoded ? 'common:alerts.info' : 'common:status.error'),
        texts: {
          REQUEST_ALREADY_SENT: t('userProfile.friendRequestAlreadySent'),
          ALREADY_FRIENDS: t('userProfile.alreadyFriends'),
          CANNOT_SEND_TO_SELF: t('userProfile.cannotSendSelf'),
        },
        fallback: t(`common:alerts.${step === 'accept' ? 'failedAcceptFriendRequest' : 'failedHandleFriendRequest'}`),
        icon: 'alert-circle-outline',
        iconColor: isCoded ? colors.genderMale : colors.error,
        withCode: false,
      })
    },
  })
}
