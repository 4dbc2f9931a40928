import { useEffect, useEffectEvent, useRef } from 'react'
import type { View } from 'react-native'
import { useReveal } from '@/platform/screen/KeyboardScroll'

/** For the part of a form that keeps people from going on. Each new `obstacle` brings it into view again. */
export function useComeIntoView(obstacle: object | undefined) {
  const part = useRef<View>(null)
  const reveal = useReveal()
  const show = useEffectEvent(() => reveal(part.current))

  useEffect(() => {
    if (!obstacle) return
    // Each wrong field has just brought itself into view. The first one matters.
    const frame = requestAnimationFrame(() => show())
    return () => cancelAnimationFrame(frame)
  }, [obstacle])

  return part
}
