import { useNavigation, useRoute } from '@react-navigation/native'
import { useEffect } from 'react'
import { restoreRoom } from './roomVisit'

/** In pages opened from a room: every way back brings the room back too. */
export function useRestoreRoomOnBack(): void {
  const navigation = useNavigation()
  const { params } = useRoute()
  const isFromRoom = (params as { _fromRoom?: boolean } | undefined)?._fromRoom === true

  useEffect(() => {
    if (!isFromRoom) return
    return navigation.addListener('beforeRemove', ({ data: { action } }) => {
      // Pages also go at a sign-out, or when another takes their place.
      if (waysBack.includes(action.type)) restoreRoom()
    })
  }, [navigation, isFromRoom])
}

/** A swipe takes pages away ("POP"), all else goes back. */
const waysBack = ['GO_BACK', 'POP']
