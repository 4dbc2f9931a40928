import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Icon } from '../Icon'
import { colors, palette, paragraph, spacing, typography } from '../theme'
import { LinedCard } from './LinedCard'

type AccordionProps = { items: readonly { title: string; body: string }[] }

/** Titles that open and close what they are about. At most one is open. */
export function Accordion({ items }: AccordionProps) {
  const [openIndex, setOpenIndex] = useState<number | null>(null)
  return (
    <LinedCard>
      {items.map(({ title, body }, index) => {
        const isOpen = index === openIndex
        return (
          <View key={title} style={styles.item}>
            <Pressable
              role="button"
              aria-expanded={isOpen}
              onPress={() => setOpenIndex(isOpen ? null : index)}
              style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            >
              <Text style={styles.title}>{title}</Text>
              <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} color={colors.textMuted} />
            </Pressable>
            {isOpen && <Text style={styles.body}>{body}</Text>}
          </View>
        )
      })}
    </LinedCard>
  )
}

const styles = StyleSheet.create({
  item: { backgroundColor: colors.surface },
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: spacing.md, padding: spacing.lg },
  pressed: { backgroundColor: palette.glass.base },
  title: { ...typography.bodyLg, flex: 1, color: colors.text },
  body: {
    ...typography.body,
    ...paragraph,
    padding: spacing.lg,
    color: colors.textSecondary,
    backgroundColor: colors.background,
  },
})
