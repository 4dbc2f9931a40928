import { useEffect, useState } from 'react'

/** True for a while after a counter has risen. Where it started, and when it falls, nothing has happened. */
export function useRise(count: number, forMs: number): boolean {
  const [seen, setSeen] = useState({ count, hasRisen: false })
  if (count !== seen.count) setSeen({ count, hasRisen: count > seen.count })

  useEffect(() => {
    if (!seen.hasRisen) return
    const timer = setTimeout(() => setSeen(({ count }) => ({ count, hasRisen: false })), forMs)
    return () => clearTimeout(timer)
  }, [seen, forMs])

  return seen.hasRisen
}
