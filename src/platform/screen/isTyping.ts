import { Keyboard, Platform, TextInput } from 'react-native'

/** Some field has the keyboard. */
export const isTyping = (): boolean => Boolean(TextInput.State.currentlyFocusedInput())

/** For what waits until the keyboard has gone. */
export function onTypingEnd(run: () => void): void {
  Keyboard.addListener('keyboardDidHide', () => {
    // Its back key takes the keyboard alone, and the field would keep the focus. iPhones also hide theirs when one with
    // real keys is connected: people go on typing.
    if (Platform.OS === 'android') Keyboard.dismiss()
    run()
  })
}
