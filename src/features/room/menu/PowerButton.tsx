import { Pressable, StyleSheet } from 'react-native'
import { circle } from '@/ui/circle'
import { withAlpha } from '@/ui/colorMath'
import { Icon } from '@/ui/Icon'
import { colors, palette } from '@/ui/theme'

type PowerButtonProps = { label: string; isOn: boolean; onPress: () => void }

/** A round switch: full when it is on, hollow when it is off, for those who see no difference between its colours. */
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
        { borderColor: color, backgroundColor: isOn ? color : withAlpha(color, 0.1) },
        !isOn && styles.off,
      ]}
    >
      <Icon name="power" size={20} color={isOn ? palette.bg800 : color} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', borderWidth: 1.5 },
  off: { opacity: 0.65 },
})
