import { useLayoutEffect } from 'react'
import { Keyboard } from 'react-native'

/** For what covers a page without making room: the keyboard that somebody has open there would lie in front of it. */
export function useKeyboardAway(isCovered: boolean): void {
  // With the drawing itself: once Android has hidden the field, nobody knows any more whose keyboard it is.
  useLayoutEffect(() => {
    if (isCovered) Keyboard.dismiss()
  }, [isCovered])
}
