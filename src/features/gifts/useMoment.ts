import { useState } from 'react'
import { useAfter } from '@/core/useAfter'

/** State that is null again after a moment. A new value has its full time. */
export function useMoment<T>(ms: number) {
  const [value, setValue] = useState<T | null>(null)
  useAfter(value !== null && ms, () => setValue(null), value)
  return [value, setValue] as const
}
