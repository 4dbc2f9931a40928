import { BackHandler } from 'react-native'
import { addBackHandler, askBackHandlers } from './backHandlers'
import type { OnBack } from './onBack.types'

let subscription = { remove() {} }

export const onBack: OnBack = (handler, turn) => {
  const off = addBackHandler(handler, turn)
  // The navigator has a handler too, which turns pages whatever lies above them. The latest is asked first.
  subscription.remove()
  subscription = BackHandler.addEventListener('hardwareBackPress', askBackHandlers)
  return off
}
