import { createContext, useContext, useEffect, useRef, useState } from 'react'
import { type CellRendererProps, FlatList, View } from 'react-native'
import type { LineListProps } from './LineList.types'
import type { ListLine } from './listLines'
import { useInSteps } from './useInSteps'
import { SEEN_SHARE, useVisibleRows } from './visibleRows'

/** The list inside `PagedList`. It isn't told when rows in front move the others, so the browser says which are in view. */
export function LineList<Row>({ data, onVisible, keepsPlace, ...list }: LineListProps<Row>) {
  const { see, onScroll } = useVisibleRows(onVisible)
  const [watch] = useState(() => createWatch<Row>(see))
  return (
    <Watch value={watch as ReturnType<typeof createWatch>}>
      <FlatList
        {...list}
        {...(onVisible && { CellRendererComponent: Cell, onScroll })}
        data={useInSteps(data, keepsPlace)}
      />
    </Watch>
  )
}

type Place<Row> = { line: ListLine<Row>; index: number }

function createWatch<Row>(see: (lines: readonly ListLine<Row>[]) => void) {
  const cells = new Map<Element, Place<Row> & { isInView: boolean }>()
  const tell = () => {
    const inView = [...cells.values()].filter(({ isInView }) => isInView)
    see(inView.sort((one, other) => one.index - other.index).map(({ line }) => line))
  }
  const look: IntersectionObserverCallback = (changes) => {
    for (const { target, intersectionRatio } of changes) {
      const cell = cells.get(target)
      // Browsers round the share.
      if (cell) cell.isInView = intersectionRatio > SEEN_SHARE - 0.01
    }
    tell()
  }
  let observer: IntersectionObserver | undefined

  return {
    place: (element: Element, place: Place<Row>) =>
      void cells.set(element, { isInView: cells.get(element)?.isInView ?? false, ...place }),
    /** → how to stop. */
    observe(element: Element): () => void {
      observer ??= new IntersectionObserver(look, { threshold: SEEN_SHARE })
      observer.observe(element)
      return () => {
        observer?.unobserve(element)
        const wasInView = cells.get(element)?.isInView
        cells.delete(element)
        if (wasInView) tell()
      }
    },
  }
}

const Watch = createContext<ReturnType<typeof createWatch> | null>(null)

function Cell({ item: line, index, cellKey: _, children, ...view }: CellRendererProps<ListLine<unknown>>) {
  const watch = useContext(Watch)
  const box = useRef<View>(null)
  useEffect(() => watch?.place(box.current as unknown as Element, { line, index }), [watch, line, index])
  useEffect(() => watch?.observe(box.current as unknown as Element), [watch])
  return (
    <View ref={box} {...view}>
      {children}
    </View>
  )
}
