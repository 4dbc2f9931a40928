import type { ReactNode } from 'react'
import { Dimensions, Keyboard, type KeyboardEvent, Platform, type ViewProps } from 'react-native'
import { KeyboardAvoidingView, KeyboardProvider as Provider, useKeyboardState } from 'react-native-keyboard-controller'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { create } from 'zustand'

/** What the keyboard's height is known by, further inside. */
export function KeyboardProvider({ children }: { children: ReactNode }) {
  return (
    <Provider statusBarTranslucent={false} navigationBarTranslucent={false}>
      {children}
    </Provider>
  )
}

/** On Android it gives up the height that the keyboard covers. `top`: how far below the screen's edge it begins. */
export function KeyboardArea({ top, ...props }: ViewProps & { top?: number }) {
  return (
    <KeyboardAvoidingView
      behavior="height"
      enabled={Platform.OS === 'android'}
      keyboardVerticalOffset={top}
      {...props}
    />
  )
}

/** Of an iPhone's keyboard as it will be. `Keyboard.metrics` names the old one until the keyboard has gone. */
const useIosKeyboard = create(() => ({ height: 0 }))
if (Platform.OS === 'ios') {
  Keyboard.addListener('keyboardWillShow', (event) => {
    // That of the app people come from, or of the phone's search, is told too. It goes without a word.
    if (event.isEventFromThisApp !== false) useIosKeyboard.setState({ height: coveredBy(event) })
  })
  Keyboard.addListener('keyboardWillHide', () => useIosKeyboard.setState({ height: 0 }))
}

/**
 * On an iPad most of it may lie below the app's window, as beside a keyboard with real keys. People write upright, but after a
 * video in landscape React Native may still take the window for wide.
 */
function coveredBy({ endCoordinates: { height, screenY } }: KeyboardEvent): number {
  const window = Dimensions.get('window')
  return Math.max(0, Math.min(height, Math.max(window.width, window.height) - screenY))
}

/** The keyboard's height on an iPhone, for layers that make room for it themselves. Always 0 elsewhere. */
export const useIosKeyboardPad = (): number => useIosKeyboard(({ height }) => height)

export const useKeyboardHeight = () => useKeyboardState(({ isVisible, height }) => (isVisible ? height : 0))

/** The space below a bar at the foot of a `KeyboardArea`: of the keyboard or, without one, of the screen's edge. */
export function useFootPad(): number {
  const { bottom } = useSafeAreaInsets()
  const isOpen = useKeyboardState((keyboard) => keyboard.isVisible)
  const covered = useIosKeyboardPad()
  // It counts as open until it has gone. On an iPhone the bar comes down with it, not behind it.
  if (Platform.OS === 'ios') return covered || bottom
  return isOpen ? 0 : bottom
}

/** For what is there only while somebody types. */
export function onKeyboardHide(run: () => void): () => void {
  const hiding = Keyboard.addListener(Platform.OS === 'ios' ? 'keyboardWillHide' : 'keyboardDidHide', run)
  return () => hiding.remove()
}
