import { StyleSheet, View } from 'react-native'
import { useUncovered } from '@/core/pages/useUncovered'
import { askBackHandlers } from '@/platform/screen/backHandlers'
import type { PageEntranceProps } from './PageEntrance.types'

/**
 * iPhones move their pages themselves. After a swipe back they already let people press the page below, while the upper
 * one still counts. A tab or an arrow would take that away under way, and its empty rest would lie above all pages.
 */
export function PageEntrance({ children }: PageEntranceProps) {
  const isUncovered = useUncovered()
  return (
    <View
      collapsable={false}
      pointerEvents={isUncovered ? 'auto' : 'none'}
      // As around the whole app. Apple's navigation lies between, and might leave the page whatever is open on it.
      onAccessibilityEscape={askBackHandlers}
      style={styles.page}
    >
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1 } })
