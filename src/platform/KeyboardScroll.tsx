import { createContext, type RefObject, useContext, useRef } from 'react'
import { ScrollView, type ScrollViewProps, TextInput, type View } from 'react-native'
import { KeyboardAwareScrollView, type KeyboardAwareScrollViewRef } from 'react-native-keyboard-controller'
import { offsetToShow } from './offsetToShow'

type Around = { scroll: RefObject<Pick<ScrollView, 'scrollTo'> | null>; content: RefObject<View> }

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

/** For layers that give up the keyboard's height themselves: the focused field stays in view when they shrink. */
export function ShrinkingScroll(props: ScrollViewProps) {
  const scroll = useRef<ScrollView>(null)
  const content = useRef<View>(null) as RefObject<View>
  const seen = useRef({ offset: 0, height: 0 })

  const showField = () =>
    TextInput.State.currentlyFocusedInput()?.measureLayout(content.current, (_x, top, _width, height) => {
      const y = offsetToShow({ top, height }, seen.current)
      if (y !== seen.current.offset) scroll.current?.scrollTo({ y })
    })

  return (
    <ScrollAround value={{ scroll, content }}>
      <ScrollView
        ref={scroll}
        innerViewRef={content}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => {
          seen.current.offset = nativeEvent.contentOffset.y
        }}
        onLayout={({ nativeEvent }) => {
          const { height } = nativeEvent.layout
          const hasShrunk = height < seen.current.height
          seen.current.height = height
          if (hasShrunk) showField()
        }}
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
