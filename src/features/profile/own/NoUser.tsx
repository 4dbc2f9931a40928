import { StyleSheet, View } from 'react-native'
import { logout } from '@/features/auth/logout'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { type LoadState, StateView } from '@/ui/StateView'
import { colors, spacing } from '@/ui/theme'
import { useAction } from '@/ui/useAction'

type NoUserProps = { query: LoadState }

/** Nothing is stored of whoever is signed in: the server may still know them. */
export function NoUser({ query }: NoUserProps) {
  const t = useText('screens')
  // Nobody signs in over a session, not even over one whose owner can't be read.
  const leaving = useAction({ send: logout })
  return (
    <View style={styles.page}>
      {query.isFetching ? (
        <StateView query={query} />
      ) : (
        <StateView
          icon="alert-circle-outline"
          title={t('profile.noUserData')}
          action={
            <View style={styles.buttons}>
              <Button icon="refresh" label={t('common:buttons.retry')} onPress={query.refetch} />
              <Button kind="outline" label={t('profile.goToLogin')} busy={leaving.busy} onPress={leaving.run} />
            </View>
          }
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  buttons: { gap: spacing.md },
})
