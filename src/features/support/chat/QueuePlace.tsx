import { StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { Icon } from '@/ui/Icon'
import { colors, spacing, typography } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'

/** While somebody is expected: the place in the queue, large. The header says the same to screen readers. */
export function QueuePlace({ position }: { position: number }) {
  const t = useText('screens')
  const loop = useLoop()
  return (
    <View aria-hidden style={styles.row}>
      <View style={styles.place}>
        <Animated.View style={[styles.ring, loop(breath, 3200)]} />
        {position > 0 ? (
          <Text allowFontScaling={false} style={styles.number}>
            {position}
          </Text>
        ) : (
          <Icon name="hourglass-outline" size={26} color={colors.primary} />
        )}
      </View>
      <Text style={styles.text}>{t('supportChat.subQueueNoPos')}</Text>
    </View>
  )
}

const breath = {
  from: { transform: [{ scale: 0.85 }], opacity: 0.7 },
  '50%': { transform: [{ scale: 1.1 }], opacity: 0.25 },
  to: { transform: [{ scale: 0.85 }], opacity: 0.7 },
}

const SIZE = 56

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.lg,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.md,
    borderBottomWidth: 1,
    borderBottomColor: colors.border,
  },
  place: { ...circle(SIZE), alignItems: 'center', justifyContent: 'center', backgroundColor: colors.primaryFade },
  ring: { ...StyleSheet.absoluteFill, ...circle(SIZE), borderWidth: 2, borderColor: colors.primary },
  number: { ...typography.xxxl, fontWeight: typography.weight.bold, color: colors.text },
  text: { ...typography.h3, flex: 1, color: colors.text },
})
