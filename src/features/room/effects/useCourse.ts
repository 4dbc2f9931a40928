import { useEffect, useEffectEvent, useState } from 'react'

/** True once it leaves, after `shownMs`. It has gone `leavesMs` later. */
export function useCourse(shownMs: number, leavesMs: number, onDone: () => void): boolean {
  const [isLeaving, setLeaving] = useState(false)
  const end = useEffectEvent(onDone)
  useEffect(() => {
    const leave = setTimeout(() => setLeaving(true), shownMs)
    const done = setTimeout(() => end(), shownMs + leavesMs)
    return () => {
      clearTimeout(leave)
      clearTimeout(done)
    }
  }, [shownMs, leavesMs])
  return isLeaving
}
