import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors, sentence, spacing, typography } from './theme'

type MenuSectionProps = { title: string; text?: ReactNode; children: ReactNode }

/** Tiles of one kind. */
export function MenuSection({ title, text, children }: MenuSectionProps) {
  return (
    <View style={styles.section}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {text && <Text style={styles.text}>{text}</Text>}
      <View style={styles.tiles}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  section: { gap: spacing.xs },
  title: { ...typography.h3, color: colors.text },
  text: { ...typography.sm, ...sentence, color: colors.textSecondary },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', rowGap: spacing.lg, marginTop: spacing.md },
})
