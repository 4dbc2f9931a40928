import { ScrollView, type ScrollViewProps } from 'react-native'

/** A browser brings the focused field into view by itself. */
export function KeyboardScroll(props: ScrollViewProps) {
  return <ScrollView keyboardShouldPersistTaps="handled" {...props} />
}
