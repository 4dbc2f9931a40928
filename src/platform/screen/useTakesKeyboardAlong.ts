import type { RefObject } from 'react'
import type { TextInput } from 'react-native'

/** For a field that may go while somebody types in it. */
export function useTakesKeyboardAlong(_field?: RefObject<TextInput | null>): void {}
