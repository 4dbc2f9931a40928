import { useRef } from 'react'
import { ScrollView, type ScrollViewProps, type View } from 'react-native'
import { isTyping } from './keyboard'

/** A browser brings the focused field into view by itself. */
export function KeyboardScroll(props: ScrollViewProps) {
  return <ScrollView keyboardShouldPersistTaps="handled" {...props} />
}

/** What shrinks under a focused field is nothing that browsers look after. */
export function ShrinkingScroll(props: ScrollViewProps) {
  const height = useRef(0)
  return (
    <KeyboardScroll
      onLayout={({ nativeEvent: { layout } }) => {
        const hasShrunk = layout.height < height.current
        height.current = layout.height
        if (hasShrunk && isTyping()) document.activeElement?.scrollIntoView({ block: 'nearest' })
      }}
      {...props}
    />
  )
}

const reveal = (part: View | null) =>
  (part as HTMLElement | null)?.scrollIntoView({ block: 'nearest', behavior: 'smooth' })

export const useReveal = () => reveal
