import { useRoute } from '@react-navigation/native'
import { type ReactNode, Suspense } from 'react'
import { forgetKeptAnswers } from '@/core/queryClient'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { ErrorBoundary } from './ErrorBoundary'
import { PageQueries } from './PageQueries'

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
  return (
    <Screen title="">
      <StateView
        icon="alert-circle-outline"
        title={t('errorBoundary.title')}
        action={<Button kind="outline" icon="refresh" label={t('errorBoundary.tryAgain')} onPress={tryAgain} />}
      />
    </Screen>
  )
}
