import type { ReactNode } from 'react'
import type { ViewProps } from 'react-native'

/** For the `refreshControl` of any scrolling view, which adds the other properties itself. */
export type PullToRefreshProps = ViewProps & {
  refreshing: boolean
  onRefresh: () => void
  /** Of the turning sign, and what it lies on. */
  tint: string
  background: string
  children?: ReactNode
}
