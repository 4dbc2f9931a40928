import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import type { PointerEvent, ScrollView, ScrollViewProps } from 'react-native'
import { useMouseScroll } from '@/platform/screen/useMouseScroll'
import { useSeen } from '@/ui/useSeen'
import { restingPage } from './albumPages'

const TURN_MS = 3000
/** Browsers never say that a row has come to rest. */
const REST_MS = 150

/**
 * For `pagesOf(count)` in a row, each `width` wide: it turns every three seconds, follows a hand, and has no end.
 * Rests while nobody sees it. `count` and `width` stay as they are; others need a new row.
 */
export function useEndlessRow({ count, width, isWanted }: { count: number; width: number; isWanted: boolean }) {
  const row = useRef<ScrollView>(null)
  useMouseScroll(row)

  const first = restingPage(1, count)
  const [page, setPage] = useState(first)
  const present = useRef(first)
  const [isHeld, setHeld] = useState(false)
  const isDown = useRef(false)
  const resting = useRef<ReturnType<typeof setTimeout>>(undefined)

  const show = (next: number, animated: boolean) => row.current?.scrollTo({ x: next * width, animated })
  const leaveCopy = () => {
    const real = restingPage(present.current, count)
    if (real === present.current) return
    present.current = real
    show(real, false)
  }
  const comeToRest = () => {
    clearTimeout(resting.current)
    resting.current = setTimeout(() => {
      if (isDown.current) return
      setHeld(false)
      leaveCopy()
    }, REST_MS)
  }
  const hold = () => {
    isDown.current = true
    setHeld(true)
  }
  const letGo = () => {
    isDown.current = false
    comeToRest()
  }

  // Phones begin at `contentOffset`, which browsers don't know.
  const begin = useEffectEvent(() => show(first, false))
  useLayoutEffect(() => {
    begin()
    return () => clearTimeout(resting.current)
  }, [])

  const isTurning = useSeen(isWanted && count > 1 && !isHeld)
  const turn = useEffectEvent(() => {
    leaveCopy()
    show(present.current + 1, true)
  })
  useEffect(() => {
    if (!isTurning) return
    const timer = setInterval(() => turn(), TURN_MS)
    return () => clearInterval(timer)
  }, [isTurning])

  const props: ScrollViewProps = {
    contentOffset: { x: first * width, y: 0 },
    scrollEventThrottle: 16,
    onScroll({ nativeEvent }) {
      present.current = Math.round(nativeEvent.contentOffset.x / width)
      setPage(present.current)
      comeToRest()
    },
    onScrollBeginDrag: hold,
    onScrollEndDrag: letGo,
    onTouchStart: hold,
    onTouchEnd: letGo,
    onTouchCancel: letGo,
    onPointerDown: (event) => isMouse(event) && hold(),
    onPointerUp: (event) => isMouse(event) && letGo(),
    onPointerLeave: (event) => isMouse(event) && letGo(),
  }
  return { row, page, props }
}

/** To a finger that drags, a browser says goodbye at once. */
const isMouse = ({ nativeEvent }: PointerEvent) => nativeEvent.pointerType === 'mouse'
