import { useEffect, useEffectEvent, useRef } from 'react'

const SOON_MS = 100

/** Leads a list back to its end soon after each change. Never begun anew: else a busy chat would never get there. */
export function useBackToEnd(items: readonly unknown[], scrollToEnd: () => void): void {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const scroll = useEffectEvent(scrollToEnd)

  useEffect(() => {
    if (items.length === 0 || timer.current) return
    timer.current = setTimeout(() => {
      timer.current = undefined
      scroll()
    }, SOON_MS)
  }, [items])

  useEffect(
    () => () => {
      clearTimeout(timer.current)
      timer.current = undefined
    },
    [],
  )
}
