import type { ReactElement, Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

type ThreadProps<Item> = {
  /** The newest one last. */
  items: readonly Item[]
  idOf: (item: Item) => string
  /** Nothing new, or nobody's words. Browsers read out all others. */
  isQuiet?: (item: Item) => boolean
  /** Must not change from drawing to drawing: an item is drawn again only when it or one beside it is another. */
  renderItem: (item: Item, older: Item | undefined, newer: Item | undefined) => ReactElement | null
  /** When a hand begins to move the list. */
  onDrag?: () => void
  contentStyle?: StyleProp<ViewStyle>
}

export type ThreadHandle = {
  /** Back to the newest item. */
  toEnd: () => void
}

/**
 * A conversation: stays where the reader is, and at its end while they read there. Its items are as wide as the list
 * and bring their own distance.
 */
export type ConversationProps<Item> = ThreadProps<Item> & {
  /** Called at every move near the oldest item. It decides whether there is more to load. */
  onOlder: () => void
  /** Hears whether the newest item is in view, at every change or more often. */
  onEnd?: (isInView: boolean) => void
  /** An own new item leads back to the end. */
  isOwn: (item: Item) => boolean
  /** Stands below the newest item, and scrolls with the others. */
  below?: ReactElement | null
  listRef?: Ref<ThreadHandle>
}

/** What was said last: every change leads back to the end. */
export type LatestProps<Item> = ThreadProps<Item> & {
  onOlder?: undefined
  /** Somebody pulls the list. */
  onRefresh?: () => Promise<unknown>
}

export type ThreadListProps<Item> = ConversationProps<Item> | LatestProps<Item>
