import { Pressable, StyleSheet, View } from 'react-native'
import { circle } from '@/ui/circle'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { IMG_FILL } from '../ludoAssets'
import { ludoColors } from '../ludoColors'

type PosterCardProps = {
  picture: string
  label: string
  text?: string
  width: number
  height: number
  isChosen: boolean
  onPress: () => void
}

/** One of several kinds of game, as a poster. */
export function PosterCard({ picture, label, text, width, height, isChosen, onPress }: PosterCardProps) {
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [
        styles.card,
        { width, height },
        isChosen ? styles.chosen : styles.other,
        pressed && styles.pressed,
      ]}
    >
      <FrescoImage source={picture} style={[IMG_FILL, styles.picture]} />
      <View style={styles.foot}>
        <FittingText minScale={0.7} style={styles.label}>
          {label}
        </FittingText>
        {text && (
          <FittingText minScale={0.7} style={styles.text}>
            {text}
          </FittingText>
        )}
      </View>
      {isChosen && (
        <View style={styles.check}>
          <Icon name="checkmark" size={16} color={colors.white} />
        </View>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: { justifyContent: 'flex-end', borderRadius: radius.lg },
  chosen: { boxShadow: `0 0 0 3px ${ludoColors.gold}, 0 0 18px 2px ${ludoColors.gold}` },
  other: { opacity: 0.82 },
  pressed: { transform: [{ scale: 0.97 }] },
  picture: { borderRadius: radius.lg },
  foot: {
    paddingHorizontal: spacing.s6,
    paddingVertical: spacing.xs,
    borderBottomLeftRadius: radius.lg,
    borderBottomRightRadius: radius.lg,
    backgroundColor: ludoColors.shade,
  },
  label: { ...typography.body, fontWeight: typography.weight.extrabold, color: colors.text, textAlign: 'center' },
  text: { ...typography.xs, color: colors.text, textAlign: 'center' },
  check: {
    ...circle(26),
    position: 'absolute',
    top: -8,
    right: -8,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: colors.white,
    backgroundColor: colors.success,
  },
})
