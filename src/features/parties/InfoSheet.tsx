/*
 * Shows sections of rules in a card, each line behind a bullet that is hidden from screen readers.
 * The parent holds `visible`: the button in the footer and the sheet itself both just call
 * `onClose`.
 */
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, paragraph, spacing, typography } from '@/ui/theme'

/**
 * The lines serve as React keys, so they must differ within a section. Without a title only the
 * lines are shown.
 */
export type InfoSection = { title?: string; lines: readonly string[] }

type InfoSheetProps = { visible: boolean; title: string; sections: readonly InfoSection[]; onClose: () => void }

/** Rules, a line each. */
export function InfoSheet({ visible, title, sections, onClose }: InfoSheetProps) {
  // Needed for the button alone; title and sections are shown as they are given.
  const t = useText('liveRoom')
  return (
    <Sheet
      kind="card"
      visible={visible}
      title={title}
      backdropCloses={false}
      onClose={onClose}
      footer={<Button label={t('partySquare.ok')} onPress={onClose} />}
    >
      {sections.map((section, i) => (
        <View key={i} style={styles.section}>
          {section.title && (
            <Text role="heading" style={styles.title}>
              {section.title}
            </Text>
          )}
          {section.lines.map((line) => (
            <View key={line} style={styles.line}>
              <Text aria-hidden style={styles.text}>
                •
              </Text>
              <Text style={[styles.text, styles.words]}>{line}</Text>
            </View>
          ))}
        </View>
      ))}
    </Sheet>
  )
}

/**
 * `words` takes the width beside the bullet, so a long rule wraps there instead of running out of
 * the row.
 */
const styles = StyleSheet.create({
  section: { gap: spacing.sm, paddingBottom: spacing.md },
  title: { ...typography.h3, color: colors.gold },
  line: { flexDirection: 'row', gap: spacing.sm },
  text: { ...typography.body, ...paragraph, color: colors.textSecondary },
  words: { flex: 1 },
})
