import { ActivityIndicator, Pressable, StyleSheet } from 'react-native'
import { FittingText } from '../text/FittingText'
import { colors, spacing, typography } from '../theme'
import { FrescoImage } from './FrescoImage'

export type PictureButtonProps = {
  /** Its address. */
  picture: string
  /** Its width in heights. */
  ratio: number
  label: string
  /** Of the label, on this picture. */
  color?: string
  isBusy?: boolean
  isDisabled?: boolean
  onPress: () => void
}

/** A button with a picture of its own, as games have them. As wide as its place. */
export function PictureButton(props: PictureButtonProps) {
  const { picture, ratio, label, color = colors.white, isBusy = false, isDisabled, onPress } = props
  const isInert = isBusy || isDisabled
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={isBusy}
      disabled={isInert}
      onPress={() => onPress()}
      style={({ pressed }) => [styles.box, { aspectRatio: ratio }, pressed && styles.pressed, isInert && styles.inert]}
    >
      <FrescoImage source={picture} resizeMode="contain" style={StyleSheet.absoluteFill} />
      {isBusy ? (
        <ActivityIndicator color={color} />
      ) : (
        <FittingText minScale={0.6} style={[styles.label, { color }]}>
          {label}
        </FittingText>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // Its picture stands on an edge.
  box: { width: '100%', justifyContent: 'center', paddingHorizontal: '9%', paddingBottom: '2%' },
  pressed: { transform: [{ scale: 0.96 }], opacity: 0.9 },
  inert: { opacity: 0.6 },
  label: { ...typography.h2, fontWeight: typography.weight.extrabold, textAlign: 'center', marginBottom: spacing.s2 },
})
