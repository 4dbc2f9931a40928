import { TextInput } from 'react-native'

/** Some field has the keyboard. */
export const isTyping = (): boolean => Boolean(TextInput.State.currentlyFocusedInput())
