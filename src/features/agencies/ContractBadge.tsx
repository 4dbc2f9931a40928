/*
 * Draws a small pill with an icon and a word for the type of a contract. The looks come from
 * contractLooks and the word from contractWord, both chosen by the same type.
 */
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { contractLooks } from './contractLooks'
import { contractWord } from './contracts'

/** Under which contract a broadcaster works. */
export function ContractBadge({ type, small = false }: { type: string; small?: boolean }) {
  const t = useText('screens')
  // The type is a plain string here, so it may be one that contractLooks has no entry for.
  // Anything but 'free' takes the looks of 'approved', and the lookup always finds something.
  const { icon, color, fill } = contractLooks[type === 'free' ? 'free' : 'approved']
  // Icon and letters share one size, so they stay equally high in both variants.
  const size = small ? 10 : 12
  return (
    <View style={[styles.badge, small && styles.small, { borderColor: color, backgroundColor: fill }]}>
      <Icon name={icon} size={size} color={color} />
      <Text style={[styles.label, { color, fontSize: size }]}>{contractWord(type)(t)}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.sm,
    paddingVertical: 2,
    borderWidth: 1,
    borderRadius: radius.full,
  },
  small: { paddingHorizontal: spacing.s6, gap: 3 },
  label: { ...typography.caption, fontWeight: '700', color: colors.text },
})
