import type { IconName } from './Icon'

export type TabItem<Key extends string> = { key: Key; label: string; icon?: IconName; emoji?: string; count?: number }

export type TabsProps<Key extends string> = {
  items: readonly TabItem<Key>[]
  value: Key | null
  onChange: (key: Key) => void
  look?: 'line' | 'chips'
}

/** A row to choose from, which scrolls sideways when it is too long, with a mouse too. */
export function Tabs<Key extends string>(_props: TabsProps<Key>) {
  return null
}
