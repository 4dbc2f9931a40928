import type { SupportHours } from '@protocol/support'
import { StyleSheet, Text, View } from 'react-native'
import { useNow } from '@/core/useNow'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, palette, paragraph, spacing, typography } from '@/ui/theme'
import { offHoursText } from './userWords'

const MINUTE_MS = 60_000

/** When the team is back, while nobody is there. */
export function OffHours({ hours }: { hours?: SupportHours }) {
  const t = useText('screens')
  const text = offHoursText(t, hours, useNow(MINUTE_MS))
  if (!text) return null
  return (
    <View style={styles.banner}>
      <Icon name="moon-outline" size={18} color={colors.goldLight} />
      <Text style={styles.text}>{text}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s10,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.s10,
    backgroundColor: palette.glass.base,
  },
  text: { ...typography.bodySm, ...paragraph, flex: 1, color: colors.textSecondary },
})
