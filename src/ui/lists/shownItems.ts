import { createContext } from 'react'
import type { ViewToken } from 'react-native'
import { createValueStore, type ValueStore } from '@/core/valueStore'
import { STAY_MS } from './useInView.types'

/** The ids of the items that a list has before somebody's eyes. Phones tell them by the list. */
export const ShownItems = createContext<ValueStore<ReadonlySet<string>> | null>(null)

/** What a list must be told to keep them. Without a time of its own: its timers forget what is in view when items change. */
export function createShownItems() {
  const shown = createValueStore<ReadonlySet<string>>(new Set())
  let timer: ReturnType<typeof setTimeout> | undefined
  return {
    shown,
    onViewableItemsChanged({ viewableItems }: { viewableItems: Pick<ViewToken, 'key'>[] }): void {
      clearTimeout(timer)
      timer = setTimeout(() => shown.set(new Set(viewableItems.map(({ key }) => key))), STAY_MS)
    },
  }
}
