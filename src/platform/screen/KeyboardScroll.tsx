import { createContext, type Ref, type RefObject, useContext, useImperativeHandle, useRef } from 'react'
import { ScrollView, type ScrollViewProps, TextInput, type View } from 'react-native'
import { offsetToShow } from './offsetToShow'

type Around = { scroll: RefObject<Pick<ScrollView, 'scrollTo'> | null>; content: RefObject<View> }

const ScrollAround = createContext<Around | null>(null)

/** Below a field: lines that are still to be typed, and the button that mostly follows. */
const ROOM_BELOW = 120

/** Inside whatever gives up the keyboard's height: the focused field stays in view when that shrinks. */
export function KeyboardScroll({ ref, ...props }: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const scroll = useRef<ScrollView>(null)
  const content = useRef<View>(null) as RefObject<View>
  const seen = useRef({ offset: 0, height: 0 })
  useImperativeHandle(ref, () => scroll.current as ScrollView, [])

  const showField = () =>
    TextInput.State.currentlyFocusedInput()?.measureLayout(content.current, (_x, top, _width, height) => {
      const y = offsetToShow({ top, height: height + ROOM_BELOW }, seen.current)
      if (y !== seen.current.offset) scroll.current?.scrollTo({ y })
    })

  return (
    <ScrollAround value={{ scroll, content }}>
      <ScrollView
        ref={scroll}
        innerViewRef={content}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={16}
        {...props}
        onScroll={(event) => {
          seen.current.offset = event.nativeEvent.contentOffset.y
          props.onScroll?.(event)
        }}
        onLayout={(event) => {
          const { height } = event.nativeEvent.layout
          const hasShrunk = height < seen.current.height
          seen.current.height = height
          if (hasShrunk) showField()
          props.onLayout?.(event)
        }}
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
