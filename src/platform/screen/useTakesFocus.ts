import { type RefObject, useEffect, useRef } from 'react'
import type { View } from 'react-native'
import { takeFocus } from './takeFocus'

/** Props of what people go on with as soon as it is there: a dialog, or what follows a button that has gone. */
export function useTakesFocus(isThere = true): { ref: RefObject<View | null> } {
  const ref = useRef<View>(null)
  useEffect(() => {
    if (isThere) takeFocus(ref.current)
  }, [isThere])
  return { ref }
}
