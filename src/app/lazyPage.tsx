import type { ApiError } from '@protocol/apiError'
import { type FunctionComponent, lazy, useEffect, useState } from 'react'
import { useResync } from '@/core/useResync'
import { findMissing, takeNewVersion } from '@/ui/findMissing'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'

/**
 * A page that is loaded when it is first opened, or by `preload`:
 * `lazyPage(async () => (await import('@/features/mall/MallScreen')).MallScreen)`.
 * Outside the stack of pages it needs a `Missing` of its own, for when its file can't be had.
 */
export function lazyPage(load: () => Promise<FunctionComponent>, Missing = MissingPage) {
  const file = new PageFile(load, Missing)
  return Object.assign(() => <LazyPage file={file} />, { preload: () => file.preload() })
}

/** Kept outside the widget, which React forgets while its file is on the way. */
class PageFile {
  page: FunctionComponent<TryAgain> = this.open()
  /** For want of a network. */
  isMissing = false

  constructor(
    private readonly load: () => Promise<FunctionComponent>,
    private readonly Missing: FunctionComponent<MissingPageProps>,
  ) {}

  /** From now on it opens at once. React shows a spinner for a third of a second, even for a file that is there. */
  async preload() {
    this.page = await this.load().catch(() => this.page)
  }

  open() {
    return lazy<FunctionComponent<TryAgain>>(async () => {
      try {
        return { default: await this.load() }
      } catch (fault) {
        const missing = await findMissing(fault)
        if (!missing) throw fault
        const { Missing } = this
        const { error, isReplaced } = missing
        this.isMissing = !isReplaced
        return {
          default: ({ tryAgain }) => <Missing error={error} tryAgain={isReplaced ? takeNewVersion : tryAgain} />,
        }
      }
    })
  }

  openAgain() {
    this.isMissing = false
    this.page = this.open()
    return this.page
  }

  /** Whoever comes back later may have a network by then. */
  leave() {
    if (this.isMissing) this.openAgain()
  }
}

function LazyPage({ file }: { file: PageFile }) {
  const [Page, setPage] = useState(() => file.page)
  useEffect(() => () => file.leave(), [file])
  const tryAgain = () => {
    const next = file.openAgain()
    setPage(() => next)
  }
  // Whoever waits for their line to come back needn't press.
  useResync((reason) => reason !== 'start' && file.isMissing && tryAgain())
  return <Page tryAgain={tryAgain} />
}

type TryAgain = { tryAgain: () => void }
export type MissingPageProps = TryAgain & { error: ApiError }

function MissingPage({ error, tryAgain }: MissingPageProps) {
  return (
    <Screen title="">
      <StateView query={{ error, isFetching: false, refetch: tryAgain }} />
    </Screen>
  )
}
