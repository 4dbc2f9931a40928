import { memo, type ReactElement } from 'react'
import { LineBoundary } from '@/ui/lists/LineBoundary'

type Item = {
  item: unknown
  older: unknown
  newer: unknown
  render: (item: never, older: never, newer: never) => ReactElement | null
}

/** A new message leaves all but the one before it as they are drawn. */
export const ThreadItem = memo(function ThreadItem(props: Item) {
  return (
    <LineBoundary of={props.item}>
      <Line {...props} />
    </LineBoundary>
  )
})

const Line = ({ item, older, newer, render }: Item) => render(item as never, older as never, newer as never)
