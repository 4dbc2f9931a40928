import { type ReactNode, useEffect, useState } from 'react'
import { Keyboard, Platform, type ViewProps } from 'react-native'
import { KeyboardAvoidingView, KeyboardProvider as Provider } from 'react-native-keyboard-controller'

/** What the keyboard's height is known by, further inside. */
export function KeyboardProvider({ children }: { children: ReactNode }) {
  return (
    <Provider statusBarTranslucent={false} navigationBarTranslucent={false}>
      {children}
    </Provider>
  )
}

/** On Android it gives up the height that the keyboard covers. */
export function KeyboardArea(props: ViewProps) {
  return <KeyboardAvoidingView behavior="height" enabled={Platform.OS === 'android'} {...props} />
}

/** The keyboard's height on an iPhone, for layers that make room for it themselves. Always 0 elsewhere. */
export function useIosKeyboardPad(enabled = true): number {
  const [height, setHeight] = useState(0)
  const isListening = enabled && Platform.OS === 'ios'

  useEffect(() => {
    if (!isListening) return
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
