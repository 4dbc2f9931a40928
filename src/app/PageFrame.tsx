import { useRoute } from '@react-navigation/native'
import { type ReactNode, Suspense } from 'react'
import { pause } from '@/core/pause'
import { forgetKeptAnswers } from '@/core/queryClient'
import { refreshUser } from '@/core/refreshUser'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { useAction } from '@/ui/useAction'
import { ErrorBoundary } from './ErrorBoundary'
import { PageQueries } from './PageQueries'

const PATIENCE_MS = 3000

/**
 * What stands around every page, in the stack and in the tabs. One that fails leaves the others alone, and the room. What
 * it shows is asked for again when people come back.
 */
export function PageFrame({ children }: { children: ReactNode }) {
  const { name } = useRoute()
  return (
    <ErrorBoundary
      about={{ kind: 'page_render_error', page: name }}
      fallback={(_error, reset) => <FailedPage tryAgain={reset} />}
      // It may have failed on one of them.
      onReset={forgetKeptAnswers}
    >
      <PageQueries>
        <Suspense fallback={<LoadingPage />}>{children}</Suspense>
      </PageQueries>
    </ErrorBoundary>
  )
}

export function LoadingPage() {
  return (
    <Screen title="">
      <StateView query={{ error: null, isFetching: true, refetch: () => {} }} />
    </Screen>
  )
}

function FailedPage({ tryAgain }: { tryAgain: () => void }) {
  const t = useText('components')
  // It may have failed on the signed-in user, whom pages show without asking for them.
  const readUser = () => Promise.race([refreshUser(), pause(PATIENCE_MS)])
  const { run, busy } = useAction({ send: readUser, reads: true, done: tryAgain })
  return (
    <Screen title="">
      <StateView
        icon="alert-circle-outline"
        title={t('errorBoundary.title')}
        action={<Button kind="outline" icon="refresh" label={t('errorBoundary.tryAgain')} busy={busy} onPress={run} />}
      />
    </Screen>
  )
}
