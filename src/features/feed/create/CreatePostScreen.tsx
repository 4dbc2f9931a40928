import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'

export function CreatePostScreen() {
  const t = useText('screens')
  return <Screen title={t('createPost.title')}>{null}</Screen>
}
