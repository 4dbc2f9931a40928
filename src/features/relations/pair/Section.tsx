import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { radius, spacing, typography } from '@/ui/theme'
import { CP } from '../cpArt'

/** A part of the page under its heading. `isText`: a sentence stands there. */
export const Section = ({ title, isText, children }: { title: string; isText?: boolean; children?: ReactNode }) => (
  <View style={styles.section}>
    <Text role="heading" style={[styles.title, isText && styles.text]}>
      {title}
    </Text>
    <View style={styles.card}>
      <View style={styles.rows}>{children}</View>
    </View>
  </View>
)

const styles = StyleSheet.create({
  section: { gap: spacing.sm, paddingTop: spacing.md },
  title: { ...typography.h3, color: CP.text },
  text: { ...typography.body, color: CP.textSub },
  card: { borderRadius: radius.lg, overflow: 'hidden', backgroundColor: CP.surface },
  // The line below the last row lies outside.
  rows: { marginBottom: -1 },
})
