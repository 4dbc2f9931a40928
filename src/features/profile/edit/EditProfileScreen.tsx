import { Screen } from '@/ui/Screen'

export function EditProfileScreen() {
  return <Screen title="" />
}
