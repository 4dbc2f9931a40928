import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'

export function YuvoBoardScreen() {
  const t = useText('liveRoom')
  return <Screen title={t('weeklyStar.title')}>{null}</Screen>
}
