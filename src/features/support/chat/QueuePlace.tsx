import { StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { Icon } from '@/ui/Icon'
import { colors, paragraph, spacing, typography } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'

/** While somebody is expected: the place in the queue, large, and that nobody has to stay for it. */
export function QueuePlace({ position }: { position: number }) {
  const t = useText('screens')
  const loop = useLoop()
  return (
    <View style={styles.row}>
      {/* The words beside it say the same. */}
      <View aria-hidden style={styles.place}>
        <Animated.View style={[styles.ring, loop(breath, 3200)]} />
        {position > 0 ? (
          <Text allowFontScaling={false} style={styles.number}>
            {position}
          </Text>
        ) : (
          <Icon name="hourglass-outline" size={26} color={colors.primary} />
        )}
      </View>
      <View style={styles.words}>
        <Text style={styles.title}>
          {position > 1
            ? t('supportChat.queueAhead', { count: position - 1 })
            : t(position === 1 ? 'supportChat.queueNext' : 'supportChat.subQueueNoPos')}
        </Text>
        <Text style={styles.text}>{t('supportChat.queueLeave')}</Text>
      </View>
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
  // Beside the number, in Arabic too.
  words: { flex: 1, alignItems: 'flex-start', gap: spacing.s2 },
  title: { ...typography.h3, color: colors.text },
  text: { ...typography.bodySm, ...paragraph, color: colors.textSecondary },
})
