import { audioDevice } from '@/platform/voice/audioDevice'
import type { NoiseLevel } from '@/platform/voice/audioDevice.types'
import { roomSettings } from '../roomSettings'
import { renewMicrophone } from './microphone'

/** Of what surrounds the own microphone. Acts at once. */
export function chooseNoiseLevel(level: NoiseLevel): void {
  roomSettings.noiseLevel.set(level)
  audioDevice.setNoiseLevel(level)
  // Browsers clean the sound as they open the microphone.
  if (audioDevice.cleansByItself) renewMicrophone()
}

/** Runs the room like a phone call, for the sake of headsets. */
export function choosePhoneMode(isOn: boolean): void {
  roomSettings.phoneMode.set(isOn)
  audioDevice.setPhoneMode(isOn)
}
