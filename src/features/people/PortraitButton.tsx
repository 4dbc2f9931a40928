import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Icon } from '@/ui/Icon'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { Avatar, type AvatarProps } from './Avatar'

type PortraitButtonProps = Pick<AvatarProps, 'uri' | 'name' | 'size'> & {
  /** Stands below, and says what a press does. */
  hint: string
  disabled?: boolean
  onPress: () => void
}

/** The own picture as others see it, and a camera: a press changes it. */
export function PortraitButton({ hint, disabled, onPress, ...picture }: PortraitButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={hint}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.place, pressed && styles.pressed]}
    >
      <View>
        <Avatar {...picture} fallback="glyph" ring={{ color: colors.primary, width: 2 }} />
        <View style={styles.camera}>
          <Icon name="camera" size={16} color={colors.white} />
        </View>
      </View>
      <Text style={styles.hint}>{hint}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  place: { alignSelf: 'center', alignItems: 'center', gap: spacing.sm },
  pressed: { opacity: 0.8 },
  camera: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: colors.background,
    borderRadius: radius.pill,
    backgroundColor: colors.accentDim,
  },
  hint: { ...typography.bodySm, color: colors.textSecondary },
})
