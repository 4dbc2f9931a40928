import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react'
import { AccessibilityInfo, Keyboard, StyleSheet, View } from 'react-native'
import { announce } from './announce'
import { isTyping } from './isTyping'
import { KeyboardArea, useFootPad } from './keyboard'
import { onBack } from './onBack'
import type { TopWindowProps } from './TopWindow.types'

/**
 * Above every layer of the app. Not a window of the system's own: iPhones open none beside another one, such as their
 * photo picker, and don't make up for it later.
 */
export function TopWindow({ label, isNews, onClose, children }: TopWindowProps) {
  const layer = useRef<View>(null)
  const paddingBottom = useFootPad()
  const close = useEffectEvent(onClose)
  const takeFocus = useEffectEvent(() => {
    if (isNews && isTyping()) return announce(label ?? '')
    Keyboard.dismiss()
    if (layer.current) AccessibilityInfo.sendAccessibilityEvent(layer.current, 'focus')
  })
  useEffect(() => {
    takeFocus()
    const closeOnBack = () => {
      close()
      return true
    }
    return onBack(closeOnBack, 'first')
  }, [])

  return (
    <View ref={layer} role="dialog" aria-modal aria-label={label} style={styles.layer}>
      <KeyboardArea style={[styles.area, { paddingBottom }]}>{children}</KeyboardArea>
    </View>
  )
}

/** The app below it. Screen readers stay out of it meanwhile. */
export const BelowTopWindow = ({ isCovered, children }: { isCovered: boolean; children: ReactNode }) => (
  <View collapsable={false} aria-hidden={isCovered} style={styles.area}>
    {children}
  </View>
)

const styles = StyleSheet.create({
  // Higher than all that lies beside the app's pages.
  layer: { position: 'absolute', inset: 0, zIndex: 200_000 },
  area: { flex: 1 },
})
