import { useState } from 'react'

/** How often something has come back into view. */
export function useReturns(isSeen: boolean): number {
  const [last, setLast] = useState({ isSeen, returns: 0 })
  if (last.isSeen !== isSeen) setLast({ isSeen, returns: last.returns + (isSeen ? 1 : 0) })
  return last.returns
}
