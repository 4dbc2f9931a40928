import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { colors, fonts, typography } from './theme'

export type CountBadgeProps = { count: number; max?: number; color?: string; textColor?: string }

/** A small number on an icon: nothing at 0, "99+" above `max`. */
export function CountBadge({ count, max = 99, color = colors.error, textColor = colors.white }: CountBadgeProps) {
  if (!(count > 0)) return null
  return (
    <View style={[styles.badge, { backgroundColor: color }]}>
      <Text allowFontScaling={false} numberOfLines={1} style={[styles.count, { color: textColor }]}>
        {count > max ? `${max}+` : count}
      </Text>
    </View>
  )
}

/** What a button with such a number is called: "Chat, 3 new". */
export function useCounted(name: string, count: number): string {
  const t = useText('common')
  return count > 0 ? t('counted', { name, count }) : name
}

const styles = StyleSheet.create({
  badge: {
    minWidth: 18,
    height: 18,
    borderRadius: 9,
    // The rim sets it off from the icon below.
    borderWidth: 1.5,
    borderColor: colors.surface,
    paddingHorizontal: 3,
    alignItems: 'center',
    justifyContent: 'center',
  },
  count: { fontFamily: fonts.sans, fontSize: 11, fontWeight: typography.weight.bold, includeFontPadding: false },
})
