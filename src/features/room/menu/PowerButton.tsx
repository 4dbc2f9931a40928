import { Pressable, StyleSheet } from 'react-native'
import { circle } from '@/ui/circle'
import { withAlpha } from '@/ui/colorMath'
import { Icon } from '@/ui/Icon'
import { colors } from '@/ui/theme'

type PowerButtonProps = { label: string; isOn: boolean; onPress: () => void }

/** A round switch. */
export function PowerButton({ label, isOn, onPress }: PowerButtonProps) {
  const color = isOn ? colors.success : colors.error
  return (
    <Pressable
      role="switch"
      aria-label={label}
      aria-checked={isOn}
      onPress={onPress}
      style={[
        circle(40),
        styles.button,
        { borderColor: color, backgroundColor: withAlpha(color, 0.15) },
        !isOn && styles.off,
      ]}
    >
      <Icon name="power" size={20} color={color} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', borderWidth: 1.5 },
  off: { opacity: 0.65 },
})
