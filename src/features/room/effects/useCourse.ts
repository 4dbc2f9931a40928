import { useAfter } from '@/core/useAfter'
import { useReady } from '@/ui/useReady'

/** True once it leaves, after `shownMs`. It has gone `leavesMs` later. */
export function useCourse(shownMs: number, leavesMs: number, onDone: () => void): boolean {
  useAfter(shownMs + leavesMs, onDone)
  return useReady(shownMs)
}
