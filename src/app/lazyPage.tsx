import { ApiError } from '@protocol/apiError'
import { type FunctionComponent, lazy, useState } from 'react'
import { i18n } from '@/i18n/i18n'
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
  page: FunctionComponent<MissingPageProps> = this.open()

  constructor(
    private readonly load: () => Promise<FunctionComponent>,
    private readonly Missing: FunctionComponent<MissingPageProps>,
  ) {}

  /** From now on it opens at once. React shows a spinner for a third of a second, even for a file that is there. */
  async preload() {
    this.page = await this.load().catch(() => this.page)
  }

  open() {
    return lazy<FunctionComponent<MissingPageProps>>(async () => {
      try {
        return { default: await this.load() }
      } catch (error) {
        // In a browser, pages lie in files of their own, which need a network. Other faults are the app's own.
        if (error instanceof Error && error.name === 'AsyncRequireError') return { default: this.Missing }
        throw error
      }
    })
  }

  openAgain() {
    this.page = this.open()
    return this.page
  }
}

function LazyPage({ file }: { file: PageFile }) {
  const [Page, setPage] = useState(() => file.page)
  const tryAgain = () => {
    const next = file.openAgain()
    setPage(() => next)
  }
  return <Page tryAgain={tryAgain} />
}

export type MissingPageProps = { tryAgain: () => void }

function MissingPage({ tryAgain }: MissingPageProps) {
  const error = new ApiError('network', i18n.t('alerts.networkError'))
  return (
    <Screen title="">
      <StateView query={{ error, isFetching: false, refetch: tryAgain }} />
    </Screen>
  )
}

export function LoadingPage() {
  return (
    <Screen title="">
      <StateView query={{ error: null, isFetching: true, refetch: () => {} }} />
    </Screen>
  )
}
