import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'

export function PartySquareScreen() {
  const t = useText('liveRoom')
  return <Screen title={t('partySquare.title')}>{null}</Screen>
}
