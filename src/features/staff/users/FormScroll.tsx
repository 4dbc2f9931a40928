import { type ScrollViewProps, StyleSheet } from 'react-native'
import { KeyboardScroll } from '@/platform/screen/KeyboardScroll'
import { spacing } from '@/ui/theme'

/** What scrolls in a sheet with fields: who drags it takes the keyboard along. */
export const FormScroll = (props: ScrollViewProps) => (
  <KeyboardScroll keyboardDismissMode="interactive" contentContainerStyle={styles.content} {...props} />
)

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingHorizontal: spacing.lg, paddingTop: spacing.xs, paddingBottom: spacing.lg },
})
