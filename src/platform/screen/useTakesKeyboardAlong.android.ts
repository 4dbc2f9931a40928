import { type RefObject, useLayoutEffect } from 'react'
import type { TextInput } from 'react-native'

/** With a sheet, a field would go before it is left. Its keyboard then stays open, for a field of the page below. */
export function useTakesKeyboardAlong(field?: RefObject<TextInput | null>): void {
  useLayoutEffect(() => () => field?.current?.blur(), [field])
}
