import { createContext } from 'react'
import type { ViewToken } from 'react-native'
import { createValueStore, type ValueStore } from '@/core/valueStore'

/** The ids of the items that a list has before somebody's eyes. Phones tell them by the list. */
export const ShownItems = createContext<ValueStore<ReadonlySet<string>> | null>(null)

/** What a list must be told to keep them. */
export function createShownItems() {
  const shown = createValueStore<ReadonlySet<string>>(new Set())
  return {
    shown,
    onViewableItemsChanged: ({ viewableItems }: { viewableItems: ViewToken[] }) =>
      shown.set(new Set(viewableItems.map(({ key }) => key))),
  }
}
