import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { withAlpha } from '@/ui/colorMath'
import { Icon } from '@/ui/Icon'
import { colors, spacing, typography } from '@/ui/theme'
import { featureName, getFeatureIconConfig } from './vipFeatures'

/** What a VIP level brings. Each opens its preview. */
export function FeatureGrid({ features, onPress }: { features: readonly string[]; onPress: (label: string) => void }) {
  const t = useText('screens')
  return (
    <View style={styles.grid}>
      {features.map((label, i) => {
        const { icon, color } = getFeatureIconConfig(label)
        const name = featureName(t, label)
        return (
          <Pressable
            // A name may stand there twice.
            key={`${label} ${i}`}
            role="button"
            aria-label={name}
            onPress={() => onPress(label)}
            style={({ pressed }) => [styles.feature, pressed && styles.pressed]}
          >
            <View
              style={[styles.circle, { borderColor: withAlpha(color, 0.55), backgroundColor: withAlpha(color, 0.1) }]}
            >
              <Icon name={icon} size={26} color={color} />
            </View>
            <Text numberOfLines={2} style={styles.label}>
              {name}
            </Text>
          </Pressable>
        )
      })}
    </View>
  )
}

const CIRCLE = 58

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: spacing.lg, paddingHorizontal: spacing.sm },
  feature: { width: '33.33%', alignItems: 'center', gap: spacing.s6, paddingHorizontal: spacing.xs },
  pressed: { opacity: 0.6 },
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: CIRCLE / 2,
  },
  label: { ...typography.sm, textAlign: 'center', color: colors.textSecondary },
})
