import type { UseQueryResult } from '@tanstack/react-query'
import { StyleSheet, Text } from 'react-native'
import { StateView } from '@/ui/StateView'
import { colors, spacing, typography } from '@/ui/theme'

type TabStateProps = {
  query: Pick<UseQueryResult, 'data' | 'error' | 'isFetching' | 'refetch'>
  /** Said once it is known that there is nothing. */
  none: string
}

/** In place of a tab's rows. */
export const TabState = ({ query, none }: TabStateProps) =>
  query.data ? (
    <Text role="status" style={styles.none}>
      {none}
    </Text>
  ) : (
    <StateView query={query} />
  )

const styles = StyleSheet.create({
  none: {
    ...typography.body,
    paddingHorizontal: spacing.xl,
    paddingVertical: spacing.huge,
    textAlign: 'center',
    color: colors.textMuted,
  },
})
