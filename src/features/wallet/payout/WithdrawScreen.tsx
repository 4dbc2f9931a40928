import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'

export function WithdrawScreen() {
  const t = useText('screens')
  return <Screen title={t('withdraw.title')}>{null}</Screen>
}
