import { Pressable, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, radius, sentence, shadows, spacing, typography } from '@/ui/theme'
import { IMG } from './ludo/ludoAssets'
import { ludoColors } from './ludo/ludoColors'
import { PlayPill } from './menu/PlayPill'

/** Leads to the lobby, also while games are off: the lobby says so. */
export function LudoCard() {
  const t = useText('screens')
  return (
    <Pressable
      role="button"
      aria-label={t('ludo106.title')}
      onPress={() => go('Ludo106Lobby')}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <GradientBox colors={ludoColors.card} style={styles.card}>
        <FrescoImage source={IMG.bg} style={styles.light} />
        <FrescoImage source={IMG.logo} resizeMode="contain" style={styles.logo} />
        <View style={styles.words}>
          <Text numberOfLines={1} style={styles.title}>
            {t('ludo106.title')}
          </Text>
          <FittingText lines={2} minScale={0.8} style={styles.text}>
            {t('ludo106.entryText')}
          </FittingText>
          <PlayPill />
        </View>
      </GradientBox>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: {
    ...shadows.md,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    padding: spacing.md,
    borderWidth: 1.5,
    borderColor: ludoColors.edge,
    borderRadius: radius.xl,
  },
  pressed: { opacity: 0.85, transform: [{ scale: 0.985 }] },
  light: { ...StyleSheet.absoluteFill, borderRadius: radius.xl - 1.5, opacity: 0.6 },
  logo: { width: 104, height: 104 },
  words: { flex: 1, alignItems: 'flex-start', gap: spacing.xs },
  title: { ...typography.h2, fontWeight: typography.weight.extrabold, color: ludoColors.gold },
  text: { ...typography.bodySm, ...sentence, color: colors.white },
})
