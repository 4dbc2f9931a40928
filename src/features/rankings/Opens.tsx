import type { ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'

type OpensProps = {
  label: string
  /** Without it, this is no button. */
  onPress: (() => void) | undefined
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Somebody or something that leads to its page. */
export const Opens = ({ label, onPress, style, children }: OpensProps) =>
  onPress ? (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  ) : (
    <View accessible={label !== ''} role={label ? 'img' : undefined} aria-label={label} style={style}>
      {children}
    </View>
  )

const styles = StyleSheet.create({ pressed: { opacity: 0.7 } })
