import { mixingDesk } from '../music/mixingDesk'
import type { AudioDevice } from './audioDevice.types'
import { roomSound } from './roomSound'

const done = async () => {}
const notDone = async () => false
const never = () => () => {}

/** Browsers route sound by themselves, and have none of the app's own modules. */
export const audioDevice: AudioDevice = {
  prepare: done,
  enterRoom: done,
  ensureSpeaker: () => {},
  release: () => {},
  setSpeaking: done,
  keepPlaying: () => {},
  onRenewal: () => {},
  explainQuestions: () => {},
  asksInBrowser: true,
  requestMicrophone: async () => true,
  wantsBareMicrophone: notDone,
  async setVoiceMuted(isMuted) {
    mixingDesk.setVoiceMuted(isMuted)
    return mixingDesk.isOpen()
  },
  setSpeakerMuted: notDone,
  setNoiseLevel: notDone,
  tune: () => {},
  setsLoudness: false,
  rightsTakeMs: 0,
  cleansByItself: true,
  // The connection notices by itself.
  onHandover: never,
  setPhoneMode: done,
  onTaken: roomSound.onTaken,
  isTaken: roomSound.isTaken,
  onRecovery: never,
  isEngineRunning: async () => true,
  restartEngine: done,
  echo: {
    isAvailable: notDone,
    state: async () => ({ isBlocked: false, isHybrid: false, isRunning: false }),
    setChoice: notDone,
    setPreferred: notDone,
    clearBlock: notDone,
    onFailed: never,
  },
}
