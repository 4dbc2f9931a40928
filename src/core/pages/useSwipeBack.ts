import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'

/** For pages of several steps: an iPhone's swipe would leave them all where back leads to the step before. */
export function useSwipeBack(isEnabled: boolean): void {
  const navigation = useNavigation()
  useEffect(() => navigation.setOptions({ gestureEnabled: isEnabled }), [navigation, isEnabled])
}
