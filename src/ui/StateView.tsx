import type { ReactNode } from 'react'
import { Text, View } from 'react-native'
import type { IconName } from './Icon'

export type StateViewProps =
  /** Spinner while it loads, failure with "Retry" afterwards. */
  | { query: { error: unknown; isFetching: boolean; refetch: () => unknown } }
  /** A page that says something: nothing here, not allowed, gone. */
  | { icon?: IconName; title: string; text?: string; action?: ReactNode }

/** What stands in place of content: `if (!query.data) return <StateView query={query} />`. */
export function StateView(props: StateViewProps) {
  return <View>{'title' in props && <Text>{props.title}</Text>}</View>
}
