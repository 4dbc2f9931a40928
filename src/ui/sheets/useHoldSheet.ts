import { createContext, useContext, useLayoutEffect } from 'react'

/** Given by the sheet around. */
export const HoldSheet = createContext((_isHeld: boolean): void => {})

/** Inside a sheet: nothing closes it while something of it is being sent. */
export function useHoldSheet(isBusy: boolean): void {
  const hold = useContext(HoldSheet)
  // Before it is painted: the next key or tap may follow at once.
  useLayoutEffect(() => {
    if (!isBusy) return
    hold(true)
    return () => hold(false)
  }, [hold, isBusy])
}
