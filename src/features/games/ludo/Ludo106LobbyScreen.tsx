import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'

export function Ludo106LobbyScreen() {
  const t = useText('screens')
  return <Screen title={t('ludo106.title')}>{null}</Screen>
}
