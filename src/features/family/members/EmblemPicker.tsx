import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native'
import { circle } from '@/ui/circle'
import { Icon } from '@/ui/Icon'
import { colors, palette } from '@/ui/theme'
import { FamilyEmblem } from '../FamilyEmblem'
import { FAMILY_GOLD, FAMILY_ON_GOLD } from '../familyArt'

type EmblemPickerProps = {
  uri: string | null | undefined
  size: number
  label: string
  isUploading: boolean
  disabled?: boolean
  onPress: () => void
}

/** A family's emblem and a camera: a press changes it. */
export function EmblemPicker({ uri, size, label, isUploading, disabled, onPress }: EmblemPickerProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={isUploading}
      disabled={isUploading || disabled}
      onPress={onPress}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <FamilyEmblem uri={uri} size={size}>
        {isUploading && (
          <View style={[StyleSheet.absoluteFill, styles.wait]}>
            <ActivityIndicator color={FAMILY_GOLD} />
          </View>
        )}
      </FamilyEmblem>
      <View style={[circle(30), styles.camera]}>
        <Icon name="camera" size={15} color={FAMILY_ON_GOLD} />
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.8 },
  wait: { alignItems: 'center', justifyContent: 'center', backgroundColor: palette.overlay.base },
  camera: {
    position: 'absolute',
    right: 2,
    bottom: 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: colors.background,
    backgroundColor: FAMILY_GOLD,
  },
})
