import { StyleSheet, Text } from 'react-native'
import { useText } from '@/i18n/useText'
import type { LoadState } from '../StateView'
import { isSilent } from '../sheets/failureText'
import { colors, spacing, typography } from '../theme'

/** The rows are those of before: the last refresh has failed. */
export function Outdated({ query: { data, error, isFetching } }: { query: LoadState & { data: unknown } }) {
  const t = useText('common')
  if (!data || !error || isFetching || isSilent(error)) return null
  return (
    <Text role="status" style={styles.outdated}>
      {t('alerts.refreshFailed')}
    </Text>
  )
}

const styles = StyleSheet.create({
  outdated: {
    ...typography.sm,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.sm,
    textAlign: 'center',
    color: colors.warning,
  },
})
