import { type ReactNode, useEffect, useState } from 'react'
import { Keyboard, Platform, type ViewProps } from 'react-native'
import { KeyboardAvoidingView, KeyboardProvider as Provider, useKeyboardState } from 'react-native-keyboard-controller'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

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

/** The keyboard's height on an iPhone, for layers that make room for it themselves. Always 0 elsewhere. */
export function useIosKeyboardPad(enabled = true): number {
  const [height, setHeight] = useState(0)
  const isListening = enabled && Platform.OS === 'ios'

  useEffect(() => {
    if (!isListening) return
    // It may be open already, as below a notice that comes while somebody types.
    setHeight(Keyboard.metrics()?.height ?? 0)
    const showing = Keyboard.addListener('keyboardWillShow', (event) => setHeight(event.endCoordinates.height))
    const hiding = Keyboard.addListener('keyboardWillHide', () => setHeight(0))
    return () => {
      showing.remove()
      hiding.remove()
      setHeight(0)
    }
  }, [isListening])

  return height
}

export const useKeyboardHeight = () => useKeyboardState(({ isVisible, height }) => (isVisible ? height : 0))

/** The space below a bar at the foot of a `KeyboardArea`: of the keyboard or, without one, of the screen's edge. */
export function useFootPad(): number {
  const { bottom } = useSafeAreaInsets()
  const isOpen = useKeyboardState((keyboard) => keyboard.isVisible)
  const covered = useIosKeyboardPad()
  return covered || (isOpen ? 0 : bottom)
}

/** For what is there only while somebody types. */
export function onKeyboardHide(run: () => void): () => void {
  const hiding = Keyboard.addListener(Platform.OS === 'ios' ? 'keyboardWillHide' : 'keyboardDidHide', run)
  return () => hiding.remove()
}
