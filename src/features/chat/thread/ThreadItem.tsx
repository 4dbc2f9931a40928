import { memo, type ReactElement } from 'react'
import { LineBoundary } from '@/ui/lists/LineBoundary'

type Item = { item: unknown; older: unknown; render: (item: never, older: never) => ReactElement | null }

/** A new message leaves the others as they are drawn. */
export const ThreadItem = memo(function ThreadItem(props: Item) {
  return (
    <LineBoundary>
      <Line {...props} />
    </LineBoundary>
  )
})

const Line = ({ item, older, render }: Item) => render(item as never, older as never)
