import { queryClient, readAnew } from '@/core/queryClient'
import { postsKey } from '@/features/feed/knownPosts'
import { profileQuery } from '@/features/people/profileQuery'
import { block, endFriendship, unblock } from '@/features/people/reachOut'
import { useText } from '@/i18n/useText'
import { dialog, type Question } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'

type Parting = {
  question: Question
  send: (userId: string) => Promise<unknown>
  done: { title: string; message: string }
  failed: string
}

/** Ends a friendship, blocks somebody or no longer. Each is asked first. `leave` follows a block. */
export function useParting(userId: string, { leave }: { leave: () => void }) {
  const t = useText('screens')
  const no = t('common:buttons.cancel')

  const partings = {
    remove: {
      question: {
        title: t('userProfile.removeFriendTitle'),
        message: t('userProfile.confirmRemoveFriend'),
        icon: 'people-outline',
        iconColor: colors.error,
        yes: t('userProfile.removeFriendButton'),
        danger: true,
        no,
      },
      send: endFriendship,
      done: { title: t('common:alerts.done'), message: t('userProfile.friendRemoved') },
      failed: t('common:alerts.failedRemoveFriend'),
    },
    unblock: {
      question: {
        title: t('userProfile.unblockUserTitle'),
        message: t('userProfile.confirmUnblock'),
        icon: 'lock-open-outline',
        iconColor: colors.genderMale,
        yes: t('userProfile.unblockButton'),
        no,
      },
      send: unblock,
      done: { title: t('common:alerts.unblocked'), message: t('userProfile.userUnblocked') },
      failed: t('common:alerts.failedUnblockUser'),
    },
    block: {
      question: {
        title: t('userProfile.blockUserTitle'),
        message: t('userProfile.confirmBlock'),
        icon: 'ban-outline',
        iconColor: colors.error,
        yes: t('userProfile.blockButton'),
        danger: true,
        no,
      },
      send: block,
      done: { title: t('common:alerts.blocked'), message: t('userProfile.userBlocked') },
      failed: t('common:alerts.failedBlockUser'),
    },
  } satisfies Record<string, Parting>

  return useAction<keyof typeof partings>({
    ask: (parting) => partings[parting].question,
    send: (parting) => partings[parting].send(userId),
    refresh: () =>
      Promise.all([
        // Not as a visit: whoever is blocked would find it among theirs.
        queryClient.fetchQuery({ ...profileQuery(userId), staleTime: 0 }),
        // Which posts the viewer may see changes, too.
        readAnew([postsKey('by', userId)]),
      ]),
    done(_answer, parting) {
      dialog.tell({ ...partings[parting].done, tone: 'success' })
      if (parting === 'block') leave()
    },
    failed: (error, parting) =>
      dialog.fail(error, {
        title: t('common:status.error'),
        refused: partings[parting].failed,
        icon: 'alert-circle-outline',
        withCode: false,
      }),
  })
}
