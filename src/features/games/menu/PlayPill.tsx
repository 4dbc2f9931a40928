import { ActivityIndicator, StyleSheet, Text } from 'react-native'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { across, gradients, palette, radius, spacing, typography } from '@/ui/theme'

/** Says that the card around it starts something. */
export function PlayPill({ busy }: { busy?: boolean }) {
  const t = useText('screens')
  return (
    <GradientBox colors={gradients.gold} {...across} style={styles.pill}>
      {busy ? (
        <ActivityIndicator size="small" color={palette.bg900} />
      ) : (
        <Text style={styles.text}>{t('funGames.play')}</Text>
      )}
    </GradientBox>
  )
}

const styles = StyleSheet.create({
  pill: {
    minWidth: 76,
    minHeight: 32,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.xl,
    borderRadius: radius.pill,
  },
  text: { ...typography.body, fontWeight: typography.weight.bold, color: palette.bg900 },
})
