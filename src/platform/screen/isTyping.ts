import { Keyboard, TextInput } from 'react-native'

/** Some field has the keyboard. */
export const isTyping = (): boolean => Boolean(TextInput.State.currentlyFocusedInput())

/** For what waits until the keyboard has gone. */
export function onTypingEnd(run: () => void): void {
  Keyboard.addListener('keyboardDidHide', () => {
    // Android's back key takes the keyboard alone, and the field would keep the focus.
    Keyboard.dismiss()
    run()
  })
}
