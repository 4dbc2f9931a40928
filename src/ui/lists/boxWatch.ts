import type { ScrollView, View } from 'react-native'
import { createHiddenPlace } from '../sheets/hiddenPlace'
import type { ListLine } from './listLines'
import { SEEN_SHARE } from './visibleRows'

/** In screens: rows are filled when they come this near, and emptied when they are that far. */
const NEAR = '200% 0px'
const FAR = '800% 0px'

type Box = {
  line: ListLine<unknown>
  index: number
  isInView: boolean
  /** Empties it to this height, or fills it: null. */
  fill: (emptyHeight: number | null) => void
}

export type BoxWatch = ReturnType<typeof createBoxWatch>

/** Knows which boxes of a list are near, and tells which rows are in view. */
export function createBoxWatch<Row>(see: (lines: readonly ListLine<Row>[]) => void) {
  let scroller: ScrollView | null = null
  const boxes = new Map<Element, Partial<Box>>()
  const place = createHiddenPlace(() => boxes.keys())
  const boxOf = (view: View | null) => {
    const element = view as unknown as Element
    const box = boxes.get(element) ?? {}
    boxes.set(element, box)
    return { element, box }
  }

  const tell = () => {
    const inView = [...boxes.values()].filter(({ isInView }) => isInView)
    inView.sort((one, other) => (one.index ?? 0) - (other.index ?? 0))
    see(inView.flatMap(({ line }) => (line as ListLine<Row> | undefined) ?? []))
    place.remember()
  }

  const start = () => ({
    near: new IntersectionObserver(
      (changes) => {
        for (const { target, isIntersecting } of changes) if (isIntersecting) boxes.get(target)?.fill?.(null)
      },
      { root: scroller?.getScrollableNode(), rootMargin: NEAR },
    ),
    far: new IntersectionObserver(
      (changes) => {
        for (const { target, isIntersecting, boundingClientRect } of changes) {
          // Under a room the whole list has no height.
          if (!isIntersecting && boundingClientRect.height > 0) boxes.get(target)?.fill?.(boundingClientRect.height)
        }
      },
      { root: scroller?.getScrollableNode(), rootMargin: FAR },
    ),
    seen: new IntersectionObserver(
      (changes) => {
        for (const { target, intersectionRatio } of changes) {
          const box = boxes.get(target)
          // Browsers round the share.
          if (box) box.isInView = intersectionRatio > SEEN_SHARE - 0.01
        }
        tell()
      },
      { threshold: SEEN_SHARE },
    ),
  })
  let observers: ReturnType<typeof start> | undefined

  return {
    /** As the scrolling view's `ref`. */
    attach(view: ScrollView | null): void {
      scroller = view
      place.follow(view?.getScrollableNode() ?? null)
    },
    /** What others may do with the list. */
    handle: {
      scrollToOffset: ({ offset, animated }: { offset: number; animated?: boolean | null }) =>
        scroller?.scrollTo({ y: offset, animated: animated ?? true }),
    },
    place(view: View | null, line: ListLine<unknown>, index: number): void {
      Object.assign(boxOf(view).box, { line, index })
    },
    /** → how to stop. */
    observe(view: View | null, fill: Box['fill']): () => void {
      const { element, box } = boxOf(view)
      box.fill = fill
      observers ??= start()
      const all = Object.values(observers)
      for (const observer of all) observer.observe(element)
      return () => {
        for (const observer of all) observer.unobserve(element)
        boxes.delete(element)
        if (box.isInView) tell()
      }
    },
  }
}
