import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { across, colors, gradients, radius, shadows, spacing, typography } from '@/ui/theme'

/** Leads back to the own table. */
export function ResumeBanner({ onPress }: { onPress: () => void }) {
  const t = useText('screens')
  return (
    <Pressable
      role="button"
      aria-label={t('ludo106.resumeTitle')}
      onPress={onPress}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <GradientBox colors={gradients.success} {...across} style={styles.banner}>
        <Icon name="play-circle" size={36} color={colors.white} />
        <View style={styles.words}>
          <Text style={styles.title}>{t('ludo106.resumeTitle')}</Text>
          <Text style={styles.text}>{t('ludo106.resumeText')}</Text>
        </View>
        <Icon name="chevron-forward" size={22} color={colors.white} />
      </GradientBox>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  banner: {
    ...shadows.green,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    padding: spacing.md,
    borderRadius: radius.lg,
  },
  pressed: { opacity: 0.8 },
  words: { flex: 1 },
  title: { ...typography.h3, color: colors.white },
  text: { ...typography.bodySm, color: colors.white },
})
