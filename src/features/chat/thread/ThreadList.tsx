import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import { FlatList, type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet } from 'react-native'
import { useInFront } from '@/core/pages/useInFront'
import { KEEPS_PLACE_ANYWHERE, keptPlace } from '@/platform/screen/keptPlace'
import { PullToRefresh } from '@/platform/screen/PullToRefresh'
import { createShownItems, ShownItems } from '@/ui/lists/shownItems'
import { useRestingRows } from '@/ui/lists/useRestingRows'
import { ThreadItem } from './ThreadItem'
import type { ConversationProps, LatestProps, ThreadListProps } from './ThreadList.types'
import { NEAR_END, NEAR_OLDEST } from './threadEnds'
import { useBackToEnd } from './useBackToEnd'
import { usePull } from './usePull'

/** Messages, the newest at the bottom. */
export function ThreadList<Item>(props: ThreadListProps<Item>) {
  return props.onOlder ? <Conversation {...props} /> : <LatestItems {...props} />
}

/** Upside down: it begins at the newest item, and older pages move nothing. */
function Conversation<Item>(props: ConversationProps<Item>) {
  const { items, idOf, renderItem, onOlder, onEnd, isOwn, below, listRef, onDrag, contentStyle } = props
  const list = useRef<FlatList<Item>>(null)
  const height = useRef(0)
  const [isNearEnd, setNearEnd] = useState(true)
  const [{ shown, onViewableItemsChanged }] = useState(createShownItems)
  const contentHeight = useRef(0)
  const [isLong, setLong] = useState(false)
  const isInFront = useInFront()
  const keepsPlace = KEEPS_PLACE_ANYWHERE || (isLong && isInFront)
  // Upside down. Where Android keeps no place, what comes below somebody who reads further up waits until they are back.
  const rows = useRestingRows(items.toReversed(), idOf, !KEEPS_PLACE_ANYWHERE && !isNearEnd)
  const [newest] = rows
  const ownId = newest && isOwn(newest) ? idOf(newest) : undefined

  useEffect(() => {
    if (ownId) toNewest(list.current)
  }, [ownId])
  useImperativeHandle(listRef, () => ({ toEnd: () => toNewest(list.current) }), [])

  // A list without a height lies under something, where nobody reads on.
  const older = () => height.current > 0 && onOlder()
  const look = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent
    if (contentSize.height - layoutMeasurement.height - contentOffset.y < NEAR_OLDEST) older()
    const isNear = contentOffset.y < NEAR_END
    onEnd?.(isNear)
    setNearEnd(isNear)
  }

  return (
    <ShownItems value={shown}>
      <FlatList
        ref={list}
        inverted
        data={rows}
        keyExtractor={idOf}
        renderItem={({ item, index }) => (
          <ThreadItem item={item} older={rows[index + 1]} newer={rows[index - 1]} render={renderItem} />
        )}
        // Upside down, the header lies at the bottom.
        ListHeaderComponent={below}
        maintainVisibleContentPosition={keepsPlace ? atEnd : undefined}
        onContentSizeChange={(_width, newHeight) => {
          contentHeight.current = newHeight
          setLong(newHeight > height.current)
        }}
        onScroll={look}
        scrollEventThrottle={16}
        // A list too short to be scrolled would never ask for older ones.
        onEndReached={older}
        onLayout={({ nativeEvent }) => {
          height.current = nativeEvent.layout.height
          setLong(contentHeight.current > height.current)
        }}
        {...hands(onDrag)}
        viewabilityConfig={viewability}
        onViewableItemsChanged={onViewableItemsChanged}
        style={styles.list}
        contentContainerStyle={contentStyle}
      />
    </ShownItems>
  )
}

const atEnd = keptPlace(NEAR_END)

/** Of an item, any part counts. */
const viewability = { itemVisiblePercentThreshold: 0, minimumViewTime: 0 }

const toNewest = (list: FlatList | null) => list?.scrollToOffset({ offset: 0, animated: true })

function LatestItems<Item>({ items, idOf, renderItem, onRefresh, onDrag, contentStyle }: LatestProps<Item>) {
  const list = useRef<ScrollView>(null)
  const height = useRef(0)
  const pull = usePull(onRefresh)
  useBackToEnd(items, () => list.current?.scrollToEnd())
  const toEnd = () => list.current?.scrollToEnd({ animated: false })

  return (
    <ScrollView
      ref={list}
      showsVerticalScrollIndicator={false}
      onContentSizeChange={toEnd}
      // An opening keyboard takes its room from below, where the newest items are.
      onLayout={({ nativeEvent: { layout } }) => {
        if (layout.height < height.current) toEnd()
        height.current = layout.height
      }}
      refreshControl={onRefresh && <PullToRefresh {...pull} />}
      {...hands(onDrag)}
      style={styles.list}
      contentContainerStyle={[styles.latest, contentStyle]}
    >
      {items.map((item, i) => (
        <ThreadItem key={idOf(item)} item={item} older={items[i - 1]} newer={items[i + 1]} render={renderItem} />
      ))}
    </ScrollView>
  )
}

const hands = (onDrag?: () => void) =>
  ({ onScrollBeginDrag: onDrag, keyboardDismissMode: 'on-drag', keyboardShouldPersistTaps: 'handled' }) as const

const styles = StyleSheet.create({
  list: { flex: 1 },
  latest: { flexGrow: 1, justifyContent: 'flex-end' },
})
