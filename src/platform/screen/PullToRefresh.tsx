import { RefreshControl } from 'react-native'
import type { PullToRefreshProps } from './PullToRefresh.types'

export function PullToRefresh({ tint, background, ...rest }: PullToRefreshProps) {
  return <RefreshControl tintColor={tint} colors={[tint]} progressBackgroundColor={background} {...rest} />
}
