import { type Query, QueryClient, QueryClientContext } from '@tanstack/react-query'
import { type ReactNode, useState } from 'react'
import { useInFront } from '@/core/pages/useInFront'
import { useMissed } from '@/core/pages/useMissed'
import { queryClient } from '@/core/queryClient'
import { unasked } from '@/core/unasked'
import { useResync } from '@/core/useResync'

/**
 * Around each page, and around all that belongs to none: what it shows is asked for again when something may have been
 * missed. Answers that are fresh by their `staleTime` stay, and what fails now leaves the page as it was.
 */
export function PageQueries({ children }: { children: ReactNode }) {
  const [page] = useState(createPage)
  const isSeen = useInFront()
  // Before `useMissed` asks for everything: only what is on its way by now may still fail because of the gap.
  useResync((reason) => (reason === 'connect' || reason === 'reconnect') && isSeen && page.askForFailed())
  useMissed(() => page.askAgain(isAny))
  return <QueryClientContext value={page.client}>{children}</QueryClientContext>
}

const isAny = () => true
const isNone = () => false
const hasFailed = ({ state }: Query) => state.status === 'error'

/** All pages share the answers. Each has its own moment to ask again. */
function createPage() {
  const queryCache = queryClient.getQueryCache()
  let isWanted: (query: Query) => boolean = isNone
  const queries = {
    ...queryClient.getDefaultOptions().queries,
    refetchOnWindowFocus: (query: Query) => isWanted(query),
  }

  function askAgain(which: typeof isWanted) {
    const idle = queryCache.findAll({ type: 'active', fetchStatus: 'idle' })
    isWanted = which
    queryCache.onFocus()
    isWanted = isNone
    for (const query of idle) if (query.state.fetchStatus === 'fetching') unasked(query.promise)
  }

  /** The first connection comes while the page loads. Only what was asked for without a network is missing by then. */
  async function askForFailed() {
    const onTheirWay = queryCache.findAll({ fetchStatus: 'fetching' }).map(({ promise }) => promise)
    askAgain(hasFailed)
    // They may have left before there was a network, and fail only now.
    await Promise.allSettled(onTheirWay)
    askAgain(hasFailed)
  }

  return { askAgain, askForFailed, client: new QueryClient({ queryCache, defaultOptions: { queries } }) }
}
