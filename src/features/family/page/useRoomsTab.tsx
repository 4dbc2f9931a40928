import { useQuery } from '@tanstack/react-query'
import { useText } from '@/i18n/useText'
import { getFamilyRooms } from '../familyApi'
import { FamilyRoomRow } from './FamilyRoomRow'
import { type TabRows, useFamilyPage } from './familyPage'
import { TabState } from './TabState'

/** Live rooms in which members are, as they were when the page opened. */
export function useRoomsTab(): TabRows {
  const t = useText('screens')
  const { familyId } = useFamilyPage()
  const query = useQuery({ queryKey: ['familyRooms', familyId], queryFn: () => getFamilyRooms(familyId) })
  const { data = [] } = query
  const rows = data.map((room, i) => ({
    key: room._id ?? `room ${i}`,
    render: () => <FamilyRoomRow room={room} />,
  }))
  return {
    rows,
    instead: <TabState query={query} none={t('family.profile.noRooms')} />,
    query,
  }
}
