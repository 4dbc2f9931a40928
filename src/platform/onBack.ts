import { BackHandler } from 'react-native'
import type { OnBack } from './onBack.types'

export const onBack: OnBack = (handler) => {
  // A function of its own each time: the platform keeps the same one only once, so that
  // of two layers with a common handler the first to leave would silence both.
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => handler())
  return () => subscription.remove()
}
