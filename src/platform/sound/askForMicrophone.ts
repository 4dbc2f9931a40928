import { requestRecordingPermissionsAsync } from 'expo-audio'
import type { AskForMicrophone } from './askForMicrophone.types'
import { microphoneFailure } from './recording'

export const askForMicrophone: AskForMicrophone = async () => {
  const { granted } = await requestRecordingPermissionsAsync()
  // iPhones ask once.
  if (!granted) throw microphoneFailure('BLOCKED')
}
