import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'

export function FeedScreen() {
  const t = useText('screens')
  return <Screen title={t('feed.title')}>{null}</Screen>
}
