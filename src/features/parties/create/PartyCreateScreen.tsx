import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'

export function PartyCreateScreen() {
  const t = useText('liveRoom')
  return <Screen title={t('partySquare.createTitle')}>{null}</Screen>
}
