import type { ScrollViewProps } from 'react-native'
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller'

/** Scrolls the focused field clear of the keyboard, with room for the button that mostly follows it. */
export function KeyboardScroll(props: ScrollViewProps) {
  return <KeyboardAwareScrollView keyboardShouldPersistTaps="handled" bottomOffset={150} {...props} />
}
