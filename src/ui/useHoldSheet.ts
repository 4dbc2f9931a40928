import { createContext, useContext, useEffect } from 'react'

/** Given by the sheet around. */
export const HoldSheet = createContext((_isHeld: boolean): void => {})

/** Inside a sheet: nothing closes it while something of it is being sent. */
export function useHoldSheet(isBusy: boolean): void {
  const hold = useContext(HoldSheet)
  useEffect(() => {
    if (!isBusy) return
    hold(true)
    return () => hold(false)
  }, [hold, isBusy])
}
