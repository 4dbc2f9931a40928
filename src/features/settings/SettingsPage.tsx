import type { ReactNode } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { Screen } from '@/ui/Screen'
import { spacing } from '@/ui/theme'

/** A page of cards below each other. */
export const SettingsPage = ({ title, children }: { title: string; children: ReactNode }) => (
  <Screen title={title}>
    <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
  </Screen>
)

const styles = StyleSheet.create({
  // As high as the page, so that a footer stands at its end.
  content: { flexGrow: 1, gap: spacing.lg, padding: spacing.lg },
})
