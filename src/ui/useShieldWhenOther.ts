import { NavigationContext } from '@react-navigation/native'
import { createContext, useContext, useLayoutEffect, useRef } from 'react'
import { ArePagesCovered } from '@/core/pages/useFocusBackHandler'
import { shieldPresses } from './sheets/pressShield'

/** By then, whoever was about to press has seen that something else stands there. */
const SURPRISE_MS = 500

/** Where the row around a button stands in its list. Undefined outside of lists. */
export const RowPlace = createContext<number | undefined>(undefined)

/**
 * For what turns into something else by itself, or moves: a press that was meant for the one before must not meet the
 * next. Undefined while nothing can be pressed there.
 */
export function useShieldWhenOther(shown: unknown): void {
  const page = useContext(NavigationContext)
  const isCovered = useContext(ArePagesCovered)
  const before = useRef(shown)
  useLayoutEffect(() => {
    const isOther = before.current !== undefined && shown !== undefined && before.current !== shown
    before.current = shown
    // Behind another page nobody presses it, and whoever is in front goes on.
    if (isOther && !isCovered && page?.isFocused() !== false) shieldPresses(SURPRISE_MS)
  }, [shown, page, isCovered])
}
