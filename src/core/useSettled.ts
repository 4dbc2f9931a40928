import { useState } from 'react'
import { useAfter } from './useAfter'

/** What somebody has typed, once they pause. An emptied field counts at once. */
export function useSettled(text: string, pauseMs: number): string {
  const [settled, setSettled] = useState(text)
  useAfter(text ? pauseMs : 0, () => setSettled(text), text)
  return settled
}
