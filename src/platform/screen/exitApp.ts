import { Alert, BackHandler, Platform } from 'react-native'
import type { AskToExit } from './exitApp.types'

export const askToExit: AskToExit = ({ title, message, cancel, exit }) => {
  // An iPhone's apps don't end themselves.
  if (Platform.OS === 'ios') return false
  const buttons = [
    { text: cancel, style: 'cancel' },
    { text: exit, style: 'destructive', onPress: () => BackHandler.exitApp() },
  ] as const
  Alert.alert(title, message, [...buttons], { cancelable: true })
  return true
}
