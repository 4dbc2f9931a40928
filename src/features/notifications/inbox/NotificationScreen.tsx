import { Screen } from '@/ui/Screen'

export function NotificationScreen() {
  return <Screen title="">{null}</Screen>
}
