import { Alert, NativeModules } from 'react-native'
import type { AskToExit } from './exitApp.types'

export const askToExit: AskToExit = ({ title, message, cancel, exit }) => {
  const buttons = [
    { text: cancel, style: 'cancel' },
    // The app's own module, which a build may lack.
    { text: exit, style: 'destructive', onPress: () => NativeModules.AppExit?.exitApp() },
  ] as const
  Alert.alert(title, message, [...buttons], { cancelable: true })
  return true
}
