import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'

export function PartyDetailScreen() {
  const t = useText('liveRoom')
  return <Screen title={t('partySquare.detailTitle')}>{null}</Screen>
}
