import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'

export function FamilyChatScreen() {
  const t = useText('screens')
  return <Screen title={t('family.profile.title')}>{null}</Screen>
}
