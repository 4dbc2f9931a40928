import { useEffect, useRef } from 'react'
import { Keyboard } from 'react-native'
import type { ThreadHandle } from './ThreadList.types'

/** An opening keyboard leaves little room: then the newest messages matter. */
export function useListAboveKeyboard(isSeen: boolean) {
  const list = useRef<ThreadHandle>(null)
  useEffect(() => {
    if (!isSeen) return
    const showing = Keyboard.addListener('keyboardDidShow', ({ isEventFromThisApp }) => {
      // An iPhone also tells of the keyboard in the app that people come back from.
      if (isEventFromThisApp !== false) list.current?.toEnd()
    })
    return () => showing.remove()
  }, [isSeen])
  return list
}
