import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { ActivityIndicator, StyleSheet, View, type ViewStyle } from 'react-native'
import type { PullToRefreshProps } from './PullToRefresh.types'
import { swallowClick } from './swallowClick'

const SIGN = 36
/** Where the sign stands while it turns. A pull this far counts. */
const HOLD = 60

/** Browsers have no pull to refresh of their own inside a page. */
export function PullToRefresh({
  refreshing,
  onRefresh,
  tint,
  background,
  style,
  children,
  ...rest
}: PullToRefreshProps) {
  const area = useRef<View>(null)
  const [pulled, setPulled] = useState(0)
  const refresh = useEffectEvent(onRefresh)

  useEffect(() => {
    const element = area.current as unknown as HTMLElement | null
    return element ? followPulls(element, setPulled, () => refresh()) : undefined
  }, [])

  const way = refreshing ? HOLD : pulled
  return (
    <View {...rest} ref={area} style={[styles.area, style]}>
      {children}
      <View
        style={[styles.sign, { backgroundColor: background, opacity: way / HOLD, transform: [{ translateY: way }] }]}
      >
        {way > 0 && <ActivityIndicator size="small" color={tint} animating={refreshing} hidesWhenStopped={false} />}
      </View>
    </View>
  )
}

/** Follows finger or mouse from the moment they move down while the content stands at its top. */
function followPulls(area: HTMLElement, show: (way: number) => void, release: () => void): () => void {
  const scroller = area.firstElementChild as HTMLElement
  // Otherwise a phone's browser reloads the whole page.
  scroller.style.overscrollBehaviorY = 'contain'
  const off = new AbortController()
  const { signal } = off
  let from: { x: number; y: number } | null = null
  let way = 0

  const begin = ({ clientX, clientY }: Touch | MouseEvent) => {
    from = scroller.scrollTop <= topOf(scroller) ? { x: clientX, y: clientY } : null
    way = 0
  }
  const move = (event: Event, { clientX, clientY }: Touch | MouseEvent) => {
    if (!from) return
    const down = clientY - from.y
    if (way === 0 && down <= Math.abs(clientX - from.x)) {
      from = null
      return
    }
    way = Math.min(Math.max(down / 2, 1), HOLD * 1.5)
    event.preventDefault()
    window.getSelection()?.removeAllRanges()
    show(way)
  }
  const end = () => {
    if (from && way >= HOLD) release()
    from = null
    show(0)
  }

  const touched = (step: typeof move) => (event: TouchEvent) => {
    const [touch] = event.touches
    if (touch) step(event, touch)
  }
  area.addEventListener(
    'touchstart',
    touched((_event, touch) => begin(touch)),
    { signal, passive: true },
  )
  area.addEventListener('touchmove', touched(move), { signal, passive: false })
  area.addEventListener('touchend', end, { signal })
  area.addEventListener('touchcancel', end, { signal })

  area.addEventListener('mousedown', begin, { signal })
  area.addEventListener('dragstart', (event) => event.preventDefault(), { signal })
  window.addEventListener('mousemove', (event) => move(event, event), { signal })
  window.addEventListener(
    'mouseup',
    () => {
      if (from && way > 4) swallowClick()
      if (from) end()
    },
    { signal },
  )
  return () => off.abort()
}

/** Boxes that begin at their lower end count below 0 from there. */
function topOf(scroller: HTMLElement): number {
  const isReversed = getComputedStyle(scroller).flexDirection === 'column-reverse'
  return isReversed ? scroller.clientHeight - scroller.scrollHeight + 1 : 0
}

const styles = StyleSheet.create({
  area: { flexGrow: 1, flexShrink: 1, overflow: 'hidden' },
  sign: {
    position: 'absolute',
    top: -SIGN,
    alignSelf: 'center',
    width: SIGN,
    height: SIGN,
    borderRadius: SIGN / 2,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
    transitionProperty: 'transform, opacity',
    transitionDuration: '120ms',
  } as ViewStyle,
})
