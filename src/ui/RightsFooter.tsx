import { StyleSheet, Text } from 'react-native'
import { useText } from '@/i18n/useText'
import { colors, spacing, typography } from './theme'

const ENGLISH = 'YuvoLive. All rights reserved.'

/** Whose all this is, at the end of a page. `english`: below texts that are English in every language. */
export function RightsFooter({ english = false }: { english?: boolean }) {
  const t = useText('common')
  return (
    <Text style={styles.footer}>
      © {new Date().getFullYear()} {english ? ENGLISH : t('brand.copyright')}
    </Text>
  )
}

const styles = StyleSheet.create({
  // At the page's end, however short it is.
  footer: {
    ...typography.sm,
    marginTop: 'auto',
    paddingVertical: spacing.sm,
    color: colors.textMuted,
    textAlign: 'center',
  },
})
