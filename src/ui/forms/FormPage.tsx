import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { KeyboardScroll } from '@/platform/screen/KeyboardScroll'
import { spacing } from '../theme'

/** What is filled in scrolls, its button stays below. */
export const FormPage = ({ foot, children }: { foot: ReactNode; children: ReactNode }) => (
  <>
    <KeyboardScroll style={styles.scroll} contentContainerStyle={[styles.width, styles.content]}>
      {children}
    </KeyboardScroll>
    <View style={[styles.width, styles.foot]}>{foot}</View>
  </>
)

const styles = StyleSheet.create({
  scroll: { flex: 1 },
  width: { width: '100%', maxWidth: 600, alignSelf: 'center', paddingHorizontal: spacing.lg },
  content: { gap: spacing.xxl, paddingTop: spacing.xs, paddingBottom: spacing.lg },
  foot: { paddingTop: spacing.sm, paddingBottom: spacing.md },
})
