import { type RefObject, useContext, useEffect, useState } from 'react'
import { useWindowDimensions, type View } from 'react-native'
import { ArePagesCovered } from '@/core/pages/useFocusBackHandler'

const LOOK_EVERY_MS = 300

/** Whether a part of a page is neither scrolled away nor below a room: for players, of which a phone has only a few. */
export function useOnScreen(part: RefObject<View | null>): boolean {
  const window = useWindowDimensions()
  const isCovered = useContext(ArePagesCovered)
  const [isOn, setOn] = useState(false)
  useEffect(() => {
    const look = () =>
      part.current?.measureInWindow((_x, y, _width, height) => setOn(y < window.height && y + height > 0))
    look()
    const timer = setInterval(look, LOOK_EVERY_MS)
    return () => clearInterval(timer)
  }, [part, window.height])
  return isOn && !isCovered
}
