import { useEffect, useEffectEvent, useState } from 'react'
import { Easing, type SharedValue, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useAfter } from '@/core/useAfter'

export type PresenceOptions = {
  inMs: number
  outMs: number
  /** Leaves by itself this long after it began to show. */
  holdMs?: number
  /** A leaving has run to its end. */
  onGone?: () => void
}

/**
 * Something that comes and goes: `mounted` while any of it can be seen, `progress` from 0 (gone) to 1 (there).
 * What is created visible stands there at once. Shown again while it leaves, it turns round.
 */
export function usePresence(
  visible: boolean,
  { inMs, outMs, holdMs, onGone }: PresenceOptions,
): { mounted: boolean; progress: SharedValue<number> } {
  const progress = useSharedValue(visible ? 1 : 0)
  const [mounted, setMounted] = useState(visible)
  const [isOver, setIsOver] = useState(false)
  const isShown = visible && !isOver

  if (isShown && !mounted) setMounted(true)
  if (isOver && !visible) setIsOver(false)

  const end = useEffectEvent(() => {
    setMounted(false)
    onGone?.()
  })

  useEffect(() => {
    if (!mounted) return
    let isCurrent = true
    // The animation ends on another thread. Until its word arrives here, the thing may be on show again.
    const finish = () => {
      if (isCurrent) end()
    }
    const timing = { duration: isShown ? inMs : outMs, easing: Easing.out(Easing.cubic) }
    progress.set(
      withTiming(isShown ? 1 : 0, timing, (hasFinished) => {
        if (hasFinished && !isShown) scheduleOnRN(finish)
      }),
    )
    return () => {
      isCurrent = false
    }
  }, [isShown, mounted, inMs, outMs, progress])

  useAfter(isShown && holdMs, () => setIsOver(true))

  return { mounted, progress }
}
