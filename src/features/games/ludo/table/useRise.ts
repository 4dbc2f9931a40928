import { useState } from 'react'
import { useAfter } from '@/core/useAfter'

/** True for a while after a counter has risen. Where it started, and when it falls, nothing has happened. */
export function useRise(count: number, forMs: number): boolean {
  const [seen, setSeen] = useState({ count, hasRisen: false })
  if (count !== seen.count) setSeen({ count, hasRisen: count > seen.count })
  useAfter(seen.hasRisen && forMs, () => setSeen({ count, hasRisen: false }), seen)
  return seen.hasRisen
}
