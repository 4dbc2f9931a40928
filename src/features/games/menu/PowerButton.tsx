import { Pressable, StyleSheet } from 'react-native'
import { circle } from '@/ui/circle'
import { withAlpha } from '@/ui/colorMath'
import { Icon } from '@/ui/Icon'
import { colors } from '@/ui/theme'

type PowerButtonProps = { label: string; isOn: boolean; disabled?: boolean; onPress: () => void }

/** A round switch. */
export function PowerButton({ label, isOn, disabled, onPress }: PowerButtonProps) {
  const color = isOn ? colors.success : colors.error
  return (
    <Pressable
      role="switch"
      aria-label={label}
      aria-checked={isOn}
      disabled={disabled}
      onPress={onPress}
      style={[
        circle(40),
        styles.button,
        { borderColor: color, backgroundColor: withAlpha(color, 0.15) },
        !isOn && styles.off,
        disabled && styles.disabled,
      ]}
    >
      <Icon name="power" size={20} color={color} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', borderWidth: 1.5 },
  off: { opacity: 0.65 },
  disabled: { opacity: 0.35 },
})
