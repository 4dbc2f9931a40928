import { Pressable, type PressableProps, StyleSheet } from 'react-native'
import { useText } from '@/i18n/useText'
import { circle } from './circle'
import { Icon } from './Icon'
import { colors, spacing } from './theme'

const SIZE = 24
/** How far it reaches out of the corner. The row around it needs as much room. */
export const REMOVE_REACH = spacing.sm

/** Takes away a picked photo or video, in whose corner it sits. */
export function RemoveButton(press: PressableProps) {
  const t = useText('components')
  return (
    <Pressable
      role="button"
      aria-label={t('album.remove')}
      hitSlop={spacing.s10}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      {...press}
    >
      <Icon name="close-circle" size={SIZE} color={colors.error} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // The cross is a hole in its icon.
  button: {
    ...circle(SIZE),
    position: 'absolute',
    top: -REMOVE_REACH,
    right: -REMOVE_REACH,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
  pressed: { opacity: 0.7 },
})
