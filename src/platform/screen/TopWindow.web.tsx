import { type ReactNode, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { createPortal } from 'react-dom'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { putBehind } from './behind'
import { isTyping } from './isTyping'
import { useKeyboardHeight } from './keyboard'
import { onBack } from './onBack'
import type { TopWindowProps } from './TopWindow.types'

/** At the end of the document, above everything that was there before. */
export function TopWindow({ label, isNews, onClose, children }: TopWindowProps) {
  const [place] = useState(() => document.createElement('div'))
  const area = useRef<View>(null)
  const paddingBottom = useKeyboardHeight()
  const close = useEffectEvent(onClose)
  const takeFocus = useEffectEvent(() => {
    const element = area.current as unknown as HTMLElement
    // The next space or return key answers only what somebody has asked for.
    const button = isNews ? null : element.querySelector<HTMLElement>('[role=button]')
    ;(button ?? element).focus({ preventScroll: true })
  })

  const fieldInUse = useEffectEvent(() => (isNews && isTyping() ? document.activeElement : null))

  useLayoutEffect(() => {
    const behind = [...document.body.children].filter((element) => element instanceof HTMLElement)
    document.body.append(place)
    const comeBack = behind.map(putBehind)
    const field = fieldInUse()
    // Whoever is typing hears of it when they have finished.
    const goOn = () => takeFocus()
    if (field) field.addEventListener('blur', goOn, { once: true })
    else goOn()

    const closeOnBack = () => {
      close()
      return true
    }
    const off = onBack(closeOnBack, 'first')
    return () => {
      off()
      field?.removeEventListener('blur', goOn)
      place.remove()
      for (const end of comeBack) end()
    }
  }, [place])

  return createPortal(
    <View ref={area} role="dialog" aria-modal aria-label={label} tabIndex={-1} style={[styles.area, { paddingBottom }]}>
      {children}
    </View>,
    place,
  )
}

/** The window itself keeps keyboard and screen readers out of it. */
export const BelowTopWindow = ({ children }: { isCovered: boolean; children: ReactNode }) => children

const styles = StyleSheet.create({
  area: { position: 'fixed', inset: 0, outlineWidth: 0 } as unknown as ViewStyle,
})
