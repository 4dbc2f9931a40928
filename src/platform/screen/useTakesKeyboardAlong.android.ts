import { type RefObject, useLayoutEffect } from 'react'
import type { TextInput } from 'react-native'

/**
 * React Native would leave a field that goes, but has forgotten it by then: its keyboard stays open, for a field of the page
 * below. This comes before.
 */
export function useTakesKeyboardAlong(field?: RefObject<TextInput | null>): void {
  useLayoutEffect(() => {
    const known = field?.current
    // With each key, React Native takes the field off its ref for a moment.
    return () => (field?.current ?? known)?.blur()
  }, [field])
}
