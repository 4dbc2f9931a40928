import { type ReactNode, useState } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { KeyboardScroll } from '@/platform/screen/KeyboardScroll'
import { PullToRefresh } from '@/platform/screen/PullToRefresh'
import type { LoadState } from '../StateView'
import { colors, spacing } from '../theme'
import { Outdated } from './Outdated'

type RefreshableScrollProps = {
  /** What the page shows. It says when that couldn't be loaded anew; without it, the page does so itself. */
  query?: LoadState & { data: unknown }
  /** Where pulling loads more than the query. */
  onRefresh?: () => unknown
  contentStyle?: StyleProp<ViewStyle>
  children: ReactNode
}

/** The content of a page, which loads anew when it is pulled. Long lists take `PagedList`. */
export function RefreshableScroll({ query, onRefresh, contentStyle, children }: RefreshableScrollProps) {
  const [isPulled, setPulled] = useState(false)
  const refresh = async () => {
    setPulled(true)
    await (onRefresh ?? query?.refetch)?.()
    setPulled(false)
  }
  return (
    <KeyboardScroll
      keyboardDismissMode="interactive"
      contentContainerStyle={[styles.content, contentStyle]}
      refreshControl={
        <PullToRefresh
          refreshing={isPulled}
          onRefresh={refresh}
          tint={colors.primary}
          background={colors.surfaceHigh}
        />
      }
    >
      {query && <Outdated query={query} />}
      {children}
    </KeyboardScroll>
  )
}

const styles = StyleSheet.create({
  // In a wide window, rows would become strips.
  content: { flexGrow: 1, width: '100%', maxWidth: 600, alignSelf: 'center', gap: spacing.sm, padding: spacing.lg },
})
