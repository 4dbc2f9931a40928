import { useEffect, useEffectEvent, useState } from 'react'
import { Modal, StyleSheet, View } from 'react-native'
import { isTyping, KeyboardArea, useFootPad } from './keyboard'
import { onBack } from './onBack'
import type { TopWindowProps } from './TopWindow.types'

/** Above every layer of the app, from when it is drawn until it isn't. */
export function TopWindow({ isNews, ...rest }: TopWindowProps) {
  // A window of the system's own would take the keyboard away.
  const [isLayer] = useState(() => isNews === true && isTyping())
  return isLayer ? <TopLayer {...rest} /> : <SystemWindow {...rest} />
}

function SystemWindow({ label, turns, onClose, children }: TopWindowProps) {
  return (
    <Modal
      visible
      transparent
      animationType="none"
      statusBarTranslucent
      supportedOrientations={turns ? ['portrait', 'landscape'] : undefined}
      aria-label={label}
      onRequestClose={onClose}
    >
      {children}
    </Modal>
  )
}

function TopLayer({ label, onClose, children }: TopWindowProps) {
  const paddingBottom = useFootPad()
  const close = useEffectEvent(onClose)
  useEffect(
    () =>
      onBack(() => {
        close()
        return true
      }),
    [],
  )
  return (
    <View role="dialog" aria-label={label} style={styles.layer}>
      <KeyboardArea style={[styles.area, { paddingBottom }]}>{children}</KeyboardArea>
    </View>
  )
}

const styles = StyleSheet.create({
  // Higher than all that lies beside the app's pages.
  layer: { position: 'absolute', inset: 0, zIndex: 200_000 },
  area: { flex: 1 },
})
