import { memo, type ReactElement } from 'react'

type Item = { item: unknown; older: unknown; render: (item: never, older: never) => ReactElement | null }

/** A new message leaves the others as they are drawn. */
export const ThreadItem = memo(function ThreadItem({ item, older, render }: Item) {
  return render(item as never, older as never)
})
