import { memo, type ReactElement, startTransition, useEffect, useImperativeHandle, useRef, useState } from 'react'
import type { FlatList, NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { ScrollView, View } from 'react-native'
import { type BoxWatch, createBoxWatch } from './boxWatch'
import type { LineListProps } from './LineList.types'
import { isSameLine, type ListLine } from './listLines'
import { useVisibleRows } from './visibleRows'

/** How high a row counts that nobody has come near to. */
const USUAL_HEIGHT = 400

/**
 * For browsers. They hold the row that somebody reads while others come in front of it, but only if it isn't taken out
 * of the page. So each row keeps its box, and those far from the reader are empty.
 */
export function BoxedList<Row>({ ref, data, renderItem, onVisible, onEndReached, ...list }: LineListProps<Row>) {
  const { see, onScroll } = useVisibleRows(onVisible)
  const [watch] = useState(() => createBoxWatch<Row>(see))
  useImperativeHandle(ref, () => watch.handle as FlatList<ListLine<Row>>, [watch])

  const look = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    onScroll()
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent
    const distanceFromEnd = contentSize.height - layoutMeasurement.height - contentOffset.y
    if (distanceFromEnd < (list.onEndReachedThreshold ?? 1) * layoutMeasurement.height)
      onEndReached?.({ distanceFromEnd })
  }

  return (
    <ScrollView
      ref={(view) => watch.attach(view)}
      style={list.style}
      contentContainerStyle={list.contentContainerStyle}
      refreshControl={list.refreshControl}
      onContentSizeChange={list.onContentSizeChange}
      keyboardShouldPersistTaps={list.keyboardShouldPersistTaps}
      onScroll={look}
      scrollEventThrottle={50}
    >
      {list.ListHeaderComponent as ReactElement}
      {data.length === 0 && (list.ListEmptyComponent as ReactElement)}
      {data.map((line, index) => (
        <Box key={line.key} {...{ line, index, watch }} render={renderItem as unknown as BoxProps['render']} />
      ))}
      {list.ListFooterComponent as ReactElement}
    </ScrollView>
  )
}

type BoxProps = {
  line: ListLine<unknown>
  index: number
  watch: BoxWatch
  render: (info: { item: ListLine<unknown>; index: number }) => ReactElement | null
}

const Box = memo(
  function Box({ line, index, watch, render }: BoxProps) {
    const box = useRef<View>(null)
    // The first ones are seen at once.
    const [emptyHeight, setEmptyHeight] = useState(index < 5 ? null : USUAL_HEIGHT)

    useEffect(() => watch.place(box.current, line, index), [watch, line, index])
    // Filled between frames: there is time until the reader comes by.
    useEffect(() => watch.observe(box.current, (height) => startTransition(() => setEmptyHeight(height))), [watch])
    return (
      <View ref={box} style={emptyHeight !== null && { height: emptyHeight }}>
        {emptyHeight === null && render({ item: line, index })}
      </View>
    )
  },
  (before, after) =>
    before.index === after.index && before.render === after.render && isSameLine(before.line, after.line),
)
