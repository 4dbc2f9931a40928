import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'

export function CommentsScreen() {
  const t = useText('screens')
  return <Screen title={t('comments.title')}>{null}</Screen>
}
