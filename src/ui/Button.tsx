import { Pressable, Text } from 'react-native'
import type { IconName } from './Icon'

export type ButtonProps = {
  label: string
  icon?: IconName
  kind?: 'main' | 'quiet' | 'outline' | 'danger'
  /** A gradient in place of the kind's own. */
  colors?: readonly [string, string, ...string[]]
  busy?: boolean
  disabled?: boolean
  onPress: () => void
}

export function Button({ label, busy, disabled, onPress }: ButtonProps) {
  return (
    <Pressable accessibilityRole="button" accessibilityLabel={label} disabled={busy || disabled} onPress={onPress}>
      <Text>{label}</Text>
    </Pressable>
  )
}
