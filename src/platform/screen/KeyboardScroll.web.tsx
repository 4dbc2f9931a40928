import { type Ref, useRef } from 'react'
import { ScrollView, type ScrollViewProps, type View } from 'react-native'
import { isTyping } from './isTyping'

/** Browsers bring the focused field into view, but don't look after what shrinks under it. */
export function KeyboardScroll(props: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const height = useRef(0)
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      {...props}
      onLayout={(event) => {
        const { layout } = event.nativeEvent
        const hasShrunk = layout.height < height.current
        height.current = layout.height
        if (hasShrunk && isTyping()) document.activeElement?.scrollIntoView({ block: 'nearest' })
        props.onLayout?.(event)
      }}
    />
  )
}

const reveal = (part: View | null) =>
  (part as HTMLElement | null)?.scrollIntoView({ block: 'nearest', behavior: 'smooth' })

export const useReveal = () => reveal
