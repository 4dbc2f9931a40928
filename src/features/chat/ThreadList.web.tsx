import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { PullToRefresh } from '@/platform/PullToRefresh'
import { ThreadItem } from './ThreadItem'
import type { ConversationProps, LatestProps, ThreadListProps } from './ThreadList.types'
import { elementOf, endsOf, scrollToEnd, watchDrags } from './threadBox'
import { NEAR_END, NEAR_OLDEST } from './threadEnds'
import { useBackToEnd } from './useBackToEnd'
import { usePull } from './usePull'

/** Messages, the newest at the bottom. */
export function ThreadList<Item>(props: ThreadListProps<Item>) {
  return props.onOlder ? <Conversation {...props} /> : <LatestItems {...props} />
}

function Conversation<Item>({ onOlder, isOwn, ...list }: ConversationProps<Item>) {
  const box = useRef<View>(null)
  const isNearEnd = useRef(true)
  const newest = list.items.at(-1)
  const newestId = newest && list.idOf(newest)

  const look = () => {
    const element = elementOf(box.current)
    if (!element) return
    const { toEnd, toOldest } = endsOf(element)
    isNearEnd.current = toEnd < NEAR_END
    if (toOldest < NEAR_OLDEST) onOlder()
  }
  const arrive = useEffectEvent((id: string | undefined) => {
    if (newest && id && (isNearEnd.current || isOwn(newest))) scrollToEnd(elementOf(box.current))
    // A box too short to be scrolled would never ask for older ones.
    look()
  })
  // Before the browser tells that the new item has pushed the end away.
  useLayoutEffect(() => arrive(newestId), [newestId])

  return <Items {...list} box={box} onScroll={look} />
}

function LatestItems<Item>({ onRefresh, ...list }: LatestProps<Item>) {
  const box = useRef<View>(null)
  const pull = usePull(onRefresh)
  useBackToEnd(list.items, () => scrollToEnd(elementOf(box.current)))

  const items = <Items {...list} box={box} style={styles.barless} />
  return onRefresh ? <PullToRefresh {...pull}>{items}</PullToRefresh> : items
}

type ItemsProps<Item> = Omit<LatestProps<Item>, 'onRefresh' | 'onOlder'> & {
  box: RefObject<View | null>
  onScroll?: () => void
  style?: ViewStyle
}

/** The box begins at its lower end, so older pages move nothing. */
function Items<Item>({ items, idOf, renderItem, onDrag, contentStyle, box, onScroll, style }: ItemsProps<Item>) {
  const drag = useEffectEvent(() => onDrag?.())
  useEffect(() => {
    const element = elementOf(box.current)
    return element ? watchDrags(element, () => drag()) : undefined
  }, [box])

  return (
    <View ref={box} role="log" style={[styles.box, style]} {...{ onScroll }}>
      <View style={contentStyle}>
        {items.map((item, i) => (
          <ThreadItem key={idOf(item)} item={item} older={items[i - 1]} render={renderItem} />
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { flex: 1, flexDirection: 'column-reverse', overflow: 'auto' } as unknown as ViewStyle,
  barless: { scrollbarWidth: 'none' } as ViewStyle,
})
