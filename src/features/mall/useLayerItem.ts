import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'

type Layer<Item> = { item: Item | null; isOpen: boolean }

/**
 * What a layer above the page is about. It is still drawn while it leaves. Layers lie above every page,
 * so this one closes when another page is opened.
 */
export function useLayerItem<Item>() {
  const isFocused = useIsFocused()
  const [{ item, isOpen }, set] = useState<Layer<Item>>({ item: null, isOpen: false })
  if (isOpen && !isFocused) set({ item, isOpen: false })
  return {
    item,
    isOpen,
    open: (next: Item) => set({ item: next, isOpen: true }),
    // A late answer must not close what is open by then.
    close: () => set((now) => (now.item === item ? { item, isOpen: false } : now)),
  }
}
