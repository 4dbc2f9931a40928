import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import type { LoadState } from '@/ui/StateView'
import { failureText } from '@/ui/sheets/failureText'
import { colors, spacing, typography } from '@/ui/theme'

/** In place of a list: it is on its way, or why it isn't. As small as can be, for a page has several. */
export function MissingRows({ query: { error, isFetching, refetch } }: { query: LoadState }) {
  const t = useText('common')
  if (!error || isFetching) {
    return <ActivityIndicator color={colors.primary} accessibilityLabel={t('status.loading')} style={styles.spinner} />
  }
  return (
    <View style={styles.row} accessibilityLiveRegion="polite">
      <View style={styles.words}>
        <Text style={styles.title}>{NOT_LOADED}</Text>
        <Text style={styles.reason}>{failureText(error)}</Text>
      </View>
      <Button kind="outline" icon="refresh" label={t('buttons.retry')} onPress={refetch} />
    </View>
  )
}

export const NOT_LOADED = 'Liste yüklenemedi'

const styles = StyleSheet.create({
  spinner: { height: 44 },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  words: { flex: 1 },
  title: { ...typography.body, color: colors.text },
  reason: { ...typography.sm, color: colors.textSecondary },
})
