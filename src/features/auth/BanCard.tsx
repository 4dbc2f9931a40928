import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors, radius, spacing, typography } from '@/ui/theme'

/** What a banned person has to know. */
export function BanCard({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.card}>
      <Text aria-hidden style={styles.sign}>
        🚫
      </Text>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: spacing.md,
    padding: spacing.xxl,
    borderWidth: 2,
    borderColor: colors.errorBorder,
    borderRadius: radius.xl,
    backgroundColor: colors.errorFade,
  },
  sign: { fontSize: 60, lineHeight: 72, textAlign: 'center' },
  title: { ...typography.h1, color: colors.text, textAlign: 'center' },
})
