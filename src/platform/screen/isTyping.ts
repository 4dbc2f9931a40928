import { Keyboard, Platform, TextInput } from 'react-native'

/** For a password, some phones put another keyboard in this one's place. It is there by then. */
const SWAP_MS = 300

/** Some field has the keyboard. One that has gone with its page still counts as focused in React Native. */
export const isTyping = (): boolean => Boolean(TextInput.State.currentlyFocusedInput()?.isConnected)

/** For what waits until the keyboard has gone. */
export function onTypingEnd(run: () => void): void {
  Keyboard.addListener('keyboardDidHide', () => {
    const field = TextInput.State.currentlyFocusedInput()
    setTimeout(() => {
      // Its back key takes the keyboard alone, and the field would keep the focus. iPhones also hide theirs when one
      // with real keys is connected: people go on typing.
      if (Platform.OS === 'android' && !Keyboard.isVisible()) field?.blur()
      run()
    }, SWAP_MS)
  })
}

/** Whether people go on in a field of one line after its return key. Phones close the keyboard with it. */
export const staysInField = (): boolean => false
