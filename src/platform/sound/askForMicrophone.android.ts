import { PermissionsAndroid } from 'react-native'
import type { AskForMicrophone } from './askForMicrophone.types'
import { microphoneFailure } from './recording'

const { PERMISSIONS, RESULTS } = PermissionsAndroid

export const askForMicrophone: AskForMicrophone = async (reason) => {
  const answer = await PermissionsAndroid.request(PERMISSIONS.RECORD_AUDIO, reason)
  if (answer !== RESULTS.GRANTED) throw microphoneFailure(answer === RESULTS.DENIED ? 'NO_ACCESS' : 'BLOCKED')
}
