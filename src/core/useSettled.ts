import { useEffect, useState } from 'react'

/** What somebody has typed, once they pause. An emptied field counts at once. */
export function useSettled(text: string, pauseMs: number): string {
  const [settled, setSettled] = useState(text)
  useEffect(() => {
    const timer = setTimeout(() => setSettled(text), text ? pauseMs : 0)
    return () => clearTimeout(timer)
  }, [text, pauseMs])
  return settled
}
