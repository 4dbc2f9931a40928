import { Alert, Platform } from 'react-native'
import { closeApp } from './closeApp'
import type { AskToExit } from './exitApp.types'

/** By then the goodbye to a room has left the phone. A true end of the app would cut it off. */
const GOODBYE_MS = 300

export const askToExit: AskToExit = ({ title, message, cancel, exit }, leave) => {
  // An iPhone's apps don't end themselves.
  if (Platform.OS === 'ios') return false
  const buttons = [
    { text: cancel, style: 'cancel' },
    { text: exit, style: 'destructive', onPress: async () => (await leave()) && setTimeout(closeApp, GOODBYE_MS) },
  ] as const
  Alert.alert(title, message, [...buttons], { cancelable: true })
  return true
}
