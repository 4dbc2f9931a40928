import { StyleSheet, View } from 'react-native'
import { whileSignedIn } from '@/core/whileSignedIn'
import { ListedRow } from '@/features/people/lists/ListedRow'
import type { ListedPerson } from '@/features/people/lists/listedPeople'
import type { ListedPeople } from '@/features/people/lists/useListedPeople'
import { follow } from '@/features/people/reachOut'
import { removeFollower } from '@/features/people/usersApi'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { dialog } from '@/ui/sheets/dialog'
import { shieldPresses } from '@/ui/sheets/pressShield'
import { colors, spacing } from '@/ui/theme'
import { useAction } from '@/ui/useAction'

type FollowRowProps = {
  listed: ListedPerson
  isFollower: boolean
  onPress: () => void
} & Pick<ListedPeople, 'setFollowing' | 'drop' | 'lookAgain'>

/** Each row has its own actions: the next person needn't wait for the last one's answer. */
export function FollowRow({ listed, isFollower, setFollowing, drop, lookAgain, onPress }: FollowRowProps) {
  const t = useText('screens')
  const { person, bio, isFollowing } = listed
  const following = useFollowing(person.id, { setFollowing, lookAgain })
  const removal = useRemoval(person.id, { drop, lookAgain })
  const { run, busy } = following

  const buttons = (
    <View style={styles.buttons}>
      {isFollowing && !isFollower && (
        <IconButton
          icon="person-remove-outline"
          label={t('userList.unfollow')}
          color={colors.warning}
          busy={busy}
          onPress={() => run(false)}
        />
      )}
      {!isFollowing && (
        <IconButton
          icon="person-add-outline"
          label={t('common:buttons.follow')}
          color={colors.primary}
          busy={busy}
          onPress={() => run(true)}
        />
      )}
      {isFollower && (
        <IconButton
          icon="person-remove-outline"
          label={t('userList.remove')}
          color={colors.error}
          disabled={busy}
          onPress={removal.run}
        />
      )}
    </View>
  )
  return <ListedRow person={person} bio={bio} right={buttons} onPress={onPress} />
}

function useFollowing(userId: string, { setFollowing, lookAgain }: Pick<ListedPeople, 'setFollowing' | 'lookAgain'>) {
  const t = useText('screens')
  return useAction<boolean>({
    ask: (on) =>
      on
        ? null
        : {
            title: t('userList.unfollowTitle'),
            message: t('userList.unfollowConfirm'),
            icon: 'person-remove-outline',
            iconColor: colors.warning,
            yes: t('userList.unfollow'),
            no: t('userList.cancel'),
            danger: true,
          },
    send: (on) => follow(userId, on),
    done(_answer, on) {
      // Another button takes this one's place, or the row itself, which leads to the profile.
      shieldPresses()
      setFollowing(userId, on)
    },
    failed(error, on) {
      // Only now: whom they follow no longer stays in the list until they leave it.
      lookAgain()
      dialog.fail(error, {
        title: t('userList.error'),
        fallback: t(on ? 'userList.followFailed' : 'userList.unfollowFailed'),
        withCode: false,
      })
    },
  })
}

function useRemoval(userId: string, { drop, lookAgain }: Pick<ListedPeople, 'drop' | 'lookAgain'>) {
  const t = useText('screens')
  return useAction({
    ask: {
      title: t('userList.removeFollowerTitle'),
      message: t('userList.removeFollowerConfirm'),
      icon: 'person-remove-outline',
      iconColor: colors.warning,
      yes: t('userList.remove'),
      no: t('userList.cancel'),
      danger: true,
    },
    apply: () => drop(userId),
    send: () => whileSignedIn(() => removeFollower(userId)),
    refresh: lookAgain,
    failed: (error) => dialog.fail(error, { title: t('userList.error'), withCode: false }),
  })
}

const styles = StyleSheet.create({ buttons: { flexDirection: 'row', gap: spacing.xs } })
