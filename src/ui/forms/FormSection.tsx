import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors, palette, spacing, typography } from '../theme'

type FormSectionProps = { title: string; hint?: string; isRequired?: boolean; children: ReactNode }

/** One question of a form under its heading. */
export function FormSection({ title, hint, isRequired, children }: FormSectionProps) {
  return (
    <View style={styles.section}>
      <View>
        <Text style={styles.title}>
          {title}
          {isRequired && <Text style={styles.star}> *</Text>}
        </Text>
        {hint && <Text style={styles.hint}>{hint}</Text>}
      </View>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  section: { gap: spacing.s10 },
  title: { ...typography.h3, color: colors.text },
  star: { color: palette.ruby.light },
  hint: { ...typography.bodySm, color: colors.textSecondary },
})
