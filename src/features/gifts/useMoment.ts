import { useEffect, useState } from 'react'

/** State that is null again after a moment. A new value has its full time. */
export function useMoment<T>(ms: number) {
  const [value, setValue] = useState<T | null>(null)
  useEffect(() => {
    if (value === null) return
    const timer = setTimeout(() => setValue(null), ms)
    return () => clearTimeout(timer)
  }, [value, ms])
  return [value, setValue] as const
}
