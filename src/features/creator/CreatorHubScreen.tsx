import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'

export function CreatorHubScreen() {
  const t = useText('screens')
  return <Screen title={t('creator.becomeCreator')}>{null}</Screen>
}
