import { StyleSheet, Text, View } from 'react-native'
import type { RouteParams } from '@/core/pages/routes'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { maskPhone } from './phoneNumbers'

type Known = NonNullable<RouteParams['CompleteProfile']>

/** What a new account is known by already. */
export function VerifiedBadge({ by }: { by: Known }) {
  const t = useText('auth')
  const [icon, text] = wordsFor(by)

  function wordsFor(by: Known): [IconName, string] {
    if ('phoneNumber' in by) {
      const { dialCode, phoneNumber } = by
      return ['call', t('completeProfile.phoneVerified', { dialCode, maskedPhone: maskPhone(phoneNumber) })]
    }
    const { mode, email } = by
    if (mode === 'apple') return ['logo-apple', t('completeProfile.appleVerified', { email })]
    return ['logo-google', t('completeProfile.googleVerified', { email })]
  }

  return (
    <View style={styles.badge}>
      <Icon name={icon} size={16} color={colors.success} />
      <Text numberOfLines={2} style={styles.text}>
        {text}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {
    alignSelf: 'center',
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.s6,
    borderRadius: radius.pill,
    backgroundColor: colors.successFade,
  },
  text: { ...typography.bodySm, flexShrink: 1, textAlign: 'center', color: colors.success },
})
