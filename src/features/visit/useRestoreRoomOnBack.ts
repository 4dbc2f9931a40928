import { useNavigation, useRoute } from '@react-navigation/native'
import { useEffect } from 'react'
import { restoreRoom, useRoomVisit } from './roomVisit'

/** For every page: one that was opened from a room brings it back, whichever way people go back. */
export function useRestoreRoomOnBack(): void {
  const navigation = useNavigation()
  const { params } = useRoute()

  useEffect(() => {
    let leadsToRoom = (params as { _fromRoom?: boolean } | undefined)?._fromRoom === true
    if (!leadsToRoom) return
    // Whoever has gone back by the bubble has been there.
    const stopWatching = useRoomVisit.subscribe(({ isMinimized }) => {
      leadsToRoom &&= isMinimized
    })
    const stopListening = navigation.addListener('beforeRemove', ({ data: { action } }) => {
      // Pages also go at a sign-out, or when another takes their place.
      if (leadsToRoom && waysBack.includes(action.type)) restoreRoom()
    })
    return () => {
      stopWatching()
      stopListening()
    }
  }, [navigation, params])
}

/** A swipe takes pages away ("POP"), all else goes back. */
const waysBack = ['GO_BACK', 'POP']
