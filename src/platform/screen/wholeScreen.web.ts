import { useEffect, useEffectEvent } from 'react'
import type { UseWholeScreen } from './wholeScreen.types'

export const useWholeScreen: UseWholeScreen = (onLeave) => {
  const leave = useEffectEvent(onLeave)
  useEffect(() => {
    const off = new AbortController()
    fill(off.signal, () => leave())
    return () => off.abort()
  }, [])
}

async function fill(signal: AbortSignal, onLeave: () => void): Promise<void> {
  // iPhones lack it, and pages inside others may be refused.
  const isFilled = await document.documentElement.requestFullscreen?.().then(
    () => true,
    () => false,
  )
  if (!isFilled) return
  const restore = () => document.fullscreenElement && document.exitFullscreen().catch(() => {})
  if (signal.aborted) return void restore()
  document.addEventListener('fullscreenchange', () => document.fullscreenElement || onLeave(), { signal })
  signal.addEventListener('abort', restore)
}
