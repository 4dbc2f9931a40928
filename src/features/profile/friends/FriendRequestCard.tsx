import { StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { readAnew } from '@/core/queryClient'
import { ListedRow } from '@/features/people/lists/ListedRow'
import { acceptRequest, declineRequest } from '@/features/people/reachOut'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { dialog } from '@/ui/sheets/dialog'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import type { RequestRow } from './friendRequests'

type FriendRequestCardProps = { request: RequestRow; onAnswered: (userId: string) => void }

export function FriendRequestCard({ request: { person, followerCount }, onAnswered }: FriendRequestCardProps) {
  const t = useText('screens')
  const { run, busy, arg } = useAnswer(person.id, onAnswered)
  return (
    <View style={styles.card}>
      <ListedRow
        person={person}
        size={46}
        hasEffect
        status={
          followerCount > 0 && (
            <Text style={styles.followers}>{t('friendRequest.followers', { count: followerCount })}</Text>
          )
        }
        onPress={() => go('UserProfile', { userId: person.id })}
        right={
          <View style={styles.buttons}>
            <IconButton
              icon="close"
              label={t('friendRequest.decline')}
              color={colors.text}
              busy={busy && arg === 'decline'}
              disabled={busy}
              onPress={() => run('decline')}
            />
            <IconButton
              icon="checkmark"
              label={t('friendRequest.accept')}
              color={colors.white}
              fill={colors.success}
              busy={busy && arg === 'accept'}
              disabled={busy}
              onPress={() => run('accept')}
            />
          </View>
        }
      />
    </View>
  )
}

const answers = {
  accept: { send: acceptRequest, failed: 'friendRequest.acceptError' },
  decline: { send: declineRequest, failed: 'friendRequest.rejectError' },
} as const

function useAnswer(userId: string, onAnswered: (userId: string) => void) {
  const t = useText('screens')
  return useAction<keyof typeof answers>({
    send: (answer) => answers[answer].send(userId),
    done: () => onAnswered(userId),
    failed(error, answer) {
      // It may have been taken back.
      void readAnew([['friendRequests']])
      dialog.fail(error, {
        title: t('common:status.error'),
        fallback: t(answers[answer].failed),
        icon: 'alert-circle-outline',
        withCode: false,
      })
    },
  })
}

const styles = StyleSheet.create({
  card: {
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: colors.borderLight,
    backgroundColor: palette.glass.soft,
  },
  followers: {
    ...typography.xs,
    alignSelf: 'flex-start',
    paddingHorizontal: spacing.sm,
    paddingVertical: 1,
    borderRadius: radius.pill,
    overflow: 'hidden',
    fontWeight: typography.weight.semibold,
    color: palette.magenta.light,
    backgroundColor: colors.accentFade,
  },
  buttons: { flexDirection: 'row', gap: spacing.sm },
})
