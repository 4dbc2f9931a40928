import { Pressable, StyleSheet } from 'react-native'
import { GradientBox } from '@/ui/GradientBox'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { radius, spacing, typography } from '@/ui/theme'
import { cpFont } from '../cpArt'
import { GD } from './guardianLook'

const looks = {
  end: ['#8b93a7', '#4d5468'],
  mark: ['#ff7ab8', '#d62f86'],
  extend: ['#3fc6f5', '#0a78b4'],
} as const

type GuardianActionProps = {
  icon: string
  label: string
  look: keyof typeof looks
  disabled: boolean
  onPress: () => void
}

/** One of three cards side by side: the whole of it can be pressed. */
export const GuardianAction = ({ icon, label, look, disabled, onPress }: GuardianActionProps) => (
  <Pressable
    role="button"
    aria-label={label}
    disabled={disabled}
    onPress={onPress}
    style={({ pressed }) => [styles.card, pressed && styles.pressed, disabled && styles.inert]}
  >
    <FrescoImage source={icon} resizeMode="contain" style={styles.icon} />
    <GradientBox colors={looks[look]} style={styles.button}>
      <FittingText minScale={0.8} lines={2} style={styles.label}>
        {label}
      </FittingText>
    </GradientBox>
  </Pressable>
)

const styles = StyleSheet.create({
  card: {
    flex: 1,
    alignItems: 'center',
    gap: spacing.sm,
    padding: spacing.sm,
    borderWidth: 1,
    borderColor: GD.cardStroke,
    borderRadius: radius.lg,
    backgroundColor: GD.cardFill,
  },
  pressed: { opacity: 0.7 },
  inert: { opacity: 0.5 },
  icon: { width: 48, height: 48 },
  button: {
    width: '100%',
    height: 36,
    justifyContent: 'center',
    paddingHorizontal: spacing.xs,
    borderRadius: radius.pill,
  },
  label: { ...typography.sm, textAlign: 'center', fontWeight: cpFont.bold, color: GD.sheetText },
})
