import { Pressable, StyleSheet, type ViewProps } from 'react-native'
import { appleSignIn } from '@/platform/signIn/appleSignIn'

export const APPLE_BUTTON_HEIGHT = 50

type AppleSignInButtonProps = Pick<ViewProps, 'style'> & {
  type?: 'signIn' | 'continue'
  disabled?: boolean
  accessibilityLabel: string
  onPress: () => void
}

/** Apple draws the button and wants it drawn by nobody else. Absent where there is no Apple sign-in. */
export function AppleSignInButton({ type = 'signIn', disabled, style, ...pressable }: AppleSignInButtonProps) {
  if (!appleSignIn.isAvailable()) return null
  return (
    <Pressable
      {...pressable}
      accessibilityRole="button"
      disabled={disabled}
      style={({ pressed }) => [styles.box, pressed && styles.pressed, disabled && styles.disabled, style]}
    >
      <appleSignIn.ButtonFace type={type} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: { width: '100%', height: APPLE_BUTTON_HEIGHT },
  pressed: { opacity: 0.8 },
  disabled: { opacity: 0.7 },
})
