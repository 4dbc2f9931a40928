/*
 * Draws one centred line of translated text. The 50 is handed to the translation as `n` and is not
 * counted from the rows.
 */
import { StyleSheet, Text } from 'react-native'
import { useText } from '@/i18n/useText'
import { colors, spacing, typography } from '@/ui/theme'

/** The ranking ends after 50 couples. */
export function IntimacyFooter() {
  const t = useText('screens')
  return (
    <Text numberOfLines={1} style={styles.foot}>
      {t('board.footerTopOnly', { n: 50 })}
    </Text>
  )
}

const styles = StyleSheet.create({
  foot: {
    ...typography.sm,
    padding: spacing.xl,
    textAlign: 'center',
    color: colors.white,
  },
})
