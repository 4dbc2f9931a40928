import { go } from '@/core/pages/navigation'
import { profileSlots } from '@/features/people/profileSlots'
import { useShownProfile } from '@/features/people/ShownProfile'
import { FamilyProfileCard } from './FamilyProfileCard'

profileSlots.add({ id: 'family', place: 'section', order: 10, Component: ProfileFamily })

function ProfileFamily() {
  const { userId } = useShownProfile()
  return <FamilyProfileCard userId={userId} onOpen={(familyId) => go('FamilyProfile', { familyId })} />
}
