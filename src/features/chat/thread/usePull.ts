import { useState } from 'react'
import { colors } from '@/ui/theme'

/** What `PullToRefresh` needs, for a list that knows only how to load again. */
export function usePull(onRefresh: (() => Promise<unknown>) | undefined) {
  const [refreshing, setRefreshing] = useState(false)
  const refresh = () => {
    setRefreshing(true)
    onRefresh?.().finally(() => setRefreshing(false))
  }
  return { refreshing, onRefresh: refresh, tint: colors.primary, background: colors.surfaceHigh }
}
