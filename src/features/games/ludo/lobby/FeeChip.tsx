import { Pressable, StyleSheet, Text } from 'react-native'
import { short } from '@/core/numbers'
import { FrescoImage } from '@/ui/FrescoImage'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { IMG } from '../ludoAssets'
import { ludoColors } from '../ludoColors'

type FeeChipProps = { fee: number; isChosen: boolean; isTooMuch: boolean; onPress: () => void }

/** Dim when the coins don't suffice, yet it can be chosen: the refusal leads to more of them. */
export const FeeChip = ({ fee, isChosen, isTooMuch, onPress }: FeeChipProps) => (
  <Pressable
    role="radio"
    aria-checked={isChosen}
    onPress={onPress}
    style={({ pressed }) => [
      styles.chip,
      isChosen && styles.chosen,
      isTooMuch && styles.tooMuch,
      pressed && styles.pressed,
    ]}
  >
    <FrescoImage source={IMG.coin} style={styles.coin} />
    <Text style={[styles.fee, isChosen && styles.chosenFee]}>{short(fee, 'stake')}</Text>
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
  tooMuch: { opacity: 0.5 },
  pressed: { transform: [{ scale: 0.95 }] },
  coin: { width: 16, height: 16 },
  fee: { ...typography.bodySm, fontWeight: typography.weight.bold, color: colors.text },
  chosenFee: { color: ludoColors.dark },
})
