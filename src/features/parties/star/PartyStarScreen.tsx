import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'

export function PartyStarScreen() {
  const t = useText('liveRoom')
  return <Screen title={t('partySquare.starTitle')}>{null}</Screen>
}
