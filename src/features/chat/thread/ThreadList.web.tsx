import {
  type ReactElement,
  type RefCallback,
  type RefObject,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { PullToRefresh } from '@/platform/screen/PullToRefresh'
import { ThreadItem } from './ThreadItem'
import type { ConversationProps, LatestProps, ThreadListProps } from './ThreadList.types'
import { elementOf, endsOf, hushFloods, scrollToEnd, watchDrags } from './threadBox'
import { AHEAD, NEAR_END, NEAR_OLDEST } from './threadEnds'
import { useBackToEnd } from './useBackToEnd'
import { useDrawnItems } from './useDrawnItems'
import { usePull } from './usePull'

/** Messages, the newest at the bottom. */
export function ThreadList<Item>(props: ThreadListProps<Item>) {
  return props.onOlder ? <Conversation {...props} /> : <LatestItems {...props} />
}

function Conversation<Item>({ onOlder, onEnd, isOwn, listRef, ...list }: ConversationProps<Item>) {
  const box = useRef<View>(null)
  const isNearEnd = useRef(true)
  const { items, idOf } = list
  const { first, keep, drawMore, drawNewest } = useDrawnItems(items, idOf)
  const newest = items.at(-1)
  const newestId = newest && idOf(newest)

  const look = () => {
    const element = elementOf(box.current)
    // A box without a height lies under something, where nobody reads on.
    if (!element?.clientHeight) return
    const { toEnd, toOldest } = endsOf(element)
    const isNear = toEnd < NEAR_END
    if (isNear !== isNearEnd.current) {
      onEnd?.(isNear)
      // What comes in for a reader further up are older messages.
      element.ariaLive = isNear ? null : 'off'
    }
    isNearEnd.current = isNear
    if (isNearEnd.current) drawNewest()
    else if (first > 0 && toOldest < AHEAD) drawMore()
    else keep()
    if (first === 0 && toOldest < NEAR_OLDEST) onOlder()
  }
  const change = useEffectEvent((_first: number, _count: number) => look())
  const arrive = useEffectEvent((id: string | undefined) => {
    if (newest && id && (isNearEnd.current || isOwn(newest))) scrollToEnd(elementOf(box.current))
  })
  // Before the browser tells that the new item has pushed the end away.
  useLayoutEffect(() => arrive(newestId), [newestId])
  // What came in above moves nothing, so the browser doesn't tell; a box too short to be scrolled never does.
  useEffect(() => change(first, items.length), [first, items.length])
  useImperativeHandle(listRef, () => ({ toEnd: () => scrollToEnd(elementOf(box.current)) }), [])

  return <Items {...list} contentStyle={[styles.flow, list.contentStyle]} first={first} box={box} onScroll={look} />
}

function LatestItems<Item>({ onRefresh, ...list }: LatestProps<Item>) {
  const box = useRef<View>(null)
  const pull = usePull(onRefresh)
  const [hush] = useState(hushFloods)
  useBackToEnd(list.items, () => scrollToEnd(elementOf(box.current)))

  const items = <Items {...list} box={box} itemRef={hush} style={styles.barless} />
  return onRefresh ? <PullToRefresh {...pull}>{items}</PullToRefresh> : items
}

type ItemsProps<Item> = Omit<LatestProps<Item>, 'onRefresh' | 'onOlder'> & {
  /** The place of the oldest item to draw. */
  first?: number
  below?: ReactElement | null
  itemRef?: RefCallback<HTMLElement>
  box: RefObject<View | null>
  onScroll?: () => void
  style?: ViewStyle
}

/** The box begins at its lower end, so older pages move nothing. */
function Items<Item>(props: ItemsProps<Item>) {
  const { items, first = 0, below, idOf, isQuiet, itemRef, renderItem, contentStyle } = props
  const { box, onDrag, onScroll, style } = props
  const drag = useEffectEvent(() => onDrag?.())
  useEffect(() => {
    const element = elementOf(box.current)
    return element ? watchDrags(element, () => drag()) : undefined
  }, [box])

  return (
    <View ref={box} role="log" style={[styles.box, style]} {...{ onScroll }}>
      <View style={contentStyle}>
        {items.slice(first).map((item, i) => (
          <div key={idOf(item)} ref={itemRef} aria-live={isQuiet?.(item) ? 'off' : undefined} style={boxless}>
            <ThreadItem item={item} older={items[first + i - 1]} newer={items[first + i + 1]} render={renderItem} />
          </div>
        ))}
        {below}
      </View>
    </View>
  )
}

/** Only for screen readers. */
const boxless = { display: 'contents' }

const styles = StyleSheet.create({
  box: { flex: 1, flexDirection: 'column-reverse', overflow: 'auto' } as unknown as ViewStyle,
  // Flexible boxes measure all their items anew for each that comes in.
  flow: { display: 'block' } as unknown as ViewStyle,
  barless: { scrollbarWidth: 'none' } as ViewStyle,
})
