import { useNavigation, useRoute } from '@react-navigation/native'
import { useEffect } from 'react'
import { restoreRoom, useRoomVisit } from './roomVisit'

/** For every page: one that was opened from a room brings it back, whichever way people go back. */
export function useRestoreRoomOnBack(): void {
  const navigation = useNavigation()
  const { params } = useRoute()

  useEffect(() => {
    const { _fromRoom } = (params ?? {}) as { _fromRoom?: boolean }
    if (!_fromRoom) return
    const forget = navigation.addListener('beforeRemove', ({ data: { action } }) => {
      // Pages also go at a sign-out, or when another takes their place.
      if (waysBack.includes(action.type)) restoreRoom()
    })
    // Whoever has gone back by the bubble has been there.
    const stopWatching = useRoomVisit.subscribe(({ isMinimized }) => isMinimized || forget())
    return () => {
      stopWatching()
      forget()
    }
  }, [navigation, params])
}

/** A swipe takes pages away ("POP"), all else goes back. */
const waysBack = ['GO_BACK', 'POP']
