import { ScrollView, type ScrollViewProps, type View } from 'react-native'

/** A browser brings the focused field into view by itself. */
export function KeyboardScroll(props: ScrollViewProps) {
  return <ScrollView keyboardShouldPersistTaps="handled" {...props} />
}

const reveal = (part: View | null) =>
  (part as HTMLElement | null)?.scrollIntoView({ block: 'nearest', behavior: 'smooth' })

export const useReveal = () => reveal
