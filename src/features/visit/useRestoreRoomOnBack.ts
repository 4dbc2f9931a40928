import { useNavigation, useRoute } from '@react-navigation/native'
import { useEffect } from 'react'
import { fieldsOf } from '@/core/records'
import { restoreRoom, useRoomVisit } from './roomVisit'

/** For every page: one that was opened from a room brings it back, whichever way people go back. */
export function useRestoreRoomOnBack(): void {
  const navigation = useNavigation()
  const { params } = useRoute()

  useEffect(() => {
    if (!fieldsOf(params)._fromRoom) return
    return navigation.addListener('beforeRemove', ({ data: { action } }) => {
      // Pages also go at a sign-out, or when another takes their place.
      if (waysBack.includes(action.type) && leadsToRoom(params)) restoreRoom()
    })
  }, [navigation, params])
}

/** Whether back leads from a page with these parameters into the room. Whoever has been there since has used that way. */
export function leadsToRoom(params: unknown): boolean {
  const { isMinimized, awayNumber } = useRoomVisit.getState()
  return isMinimized && fieldsOf(params)._fromRoom === awayNumber
}

/** A swipe takes pages away ("POP"), all else goes back. */
const waysBack = ['GO_BACK', 'POP']
