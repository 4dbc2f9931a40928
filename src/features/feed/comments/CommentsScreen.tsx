import { useRoute } from '@react-navigation/native'
import type { RouteParams } from '@/core/pages/routes'
import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'
import { Comments } from './Comments'
import { pageLook } from './commentLook'
import { pageWords } from './commentWords'

/** The comments of a post that a link or a notification has named. */
export function CommentsScreen() {
  const { postId = '' } = (useRoute().params ?? {}) as Partial<RouteParams['Comments']>
  const words = pageWords(useText('screens'))
  return (
    <Screen title={words.title}>
      <Comments key={postId} postId={postId} words={words} look={pageLook} />
    </Screen>
  )
}
