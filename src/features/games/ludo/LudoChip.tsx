import { Pressable, StyleSheet, Text } from 'react-native'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { ludoColors } from './ludoColors'

type LudoChipProps = {
  label: string
  /** Its address. */
  picture?: string
  isChosen: boolean
  isDim?: boolean
  isDisabled?: boolean
  onPress: () => void
}

/** One of several things to choose from. */
export const LudoChip = ({ label, picture, isChosen, isDim, isDisabled, onPress }: LudoChipProps) => (
  <Pressable
    role="radio"
    aria-checked={isChosen}
    disabled={isDisabled}
    onPress={onPress}
    style={({ pressed }) => [styles.chip, isChosen && styles.chosen, isDim && styles.dim, pressed && styles.pressed]}
  >
    {picture && <FrescoImage source={picture} style={styles.picture} />}
    <Text style={[styles.label, isChosen && styles.chosenLabel]}>{label}</Text>
  </Pressable>
)

const styles = StyleSheet.create({
  chip: {
    minWidth: 56,
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.s2,
    paddingHorizontal: spacing.s6,
    borderWidth: 1.5,
    borderColor: ludoColors.edge,
    borderRadius: radius.pill,
    backgroundColor: ludoColors.shade,
  },
  chosen: { borderColor: colors.white, backgroundColor: ludoColors.gold },
  dim: { opacity: 0.5 },
  pressed: { transform: [{ scale: 0.95 }] },
  picture: { width: 16, height: 16 },
  label: { ...typography.bodySm, fontWeight: typography.weight.bold, color: colors.text },
  chosenLabel: { color: ludoColors.dark },
})
