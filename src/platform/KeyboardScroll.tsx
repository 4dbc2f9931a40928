import { createContext, type RefObject, useContext, useRef } from 'react'
import type { ScrollViewProps, View } from 'react-native'
import { KeyboardAwareScrollView, type KeyboardAwareScrollViewRef } from 'react-native-keyboard-controller'

type Around = { scroll: RefObject<KeyboardAwareScrollViewRef | null>; content: RefObject<View> }

const ScrollAround = createContext<Around | null>(null)

/** Scrolls the focused field clear of the keyboard, with room for the button that mostly follows it. */
export function KeyboardScroll(props: ScrollViewProps) {
  const scroll = useRef<KeyboardAwareScrollViewRef>(null)
  const content = useRef<View>(null) as RefObject<View>
  return (
    <ScrollAround value={{ scroll, content }}>
      <KeyboardAwareScrollView
        ref={scroll}
        innerViewRef={content}
        keyboardShouldPersistTaps="handled"
        bottomOffset={150}
        {...props}
      />
    </ScrollAround>
  )
}

const ROOM_ABOVE = 24

/** Brings a part of the page into view, where the page scrolls. */
export function useReveal(): (part: View | null) => void {
  const around = useContext(ScrollAround)
  return (part) => {
    if (!around?.content.current) return
    part?.measureLayout(around.content.current, (_x, y) =>
      around.scroll.current?.scrollTo({ y: Math.max(0, y - ROOM_ABOVE) }),
    )
  }
}
