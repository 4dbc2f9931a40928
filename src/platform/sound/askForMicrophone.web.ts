import type { AskForMicrophone } from './askForMicrophone.types'

export const askForMicrophone: AskForMicrophone = async () => {}
