import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { BASE_URL } from '@/core/config'
import { colors, spacing, typography } from './theme'

/** One state of a widget, under its name: what the pages of the gallery are made of. */
export function Example({ name, row, children }: { name: string; row?: boolean; children: ReactNode }) {
  return (
    <View style={styles.example}>
      <Text style={styles.name}>{name}</Text>
      <View style={row ? styles.row : styles.column}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  example: { gap: spacing.sm, marginBottom: spacing.xxl },
  name: { ...typography.caption, color: colors.textSecondary },
  column: { gap: spacing.sm },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.md },
})

/** A sample picture of the development server. */
export const art = (path: string) => `${BASE_URL}/art/${path}`
