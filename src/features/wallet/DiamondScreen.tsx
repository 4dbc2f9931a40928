import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'

export function DiamondScreen() {
  const t = useText('screens')
  return <Screen title={t('diamond.title')}>{null}</Screen>
}
