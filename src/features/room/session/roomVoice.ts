import {
  closeMicForSeat,
  openMicForSeat,
  setMusicActive,
  stopPublishing,
  toggleMute,
  waitForPublishPermission,
} from '../voice/microphone'
import { pressMicrophone, toggleSound } from '../voice/ownMute'
import { speakFrom } from '../voice/seatVoice'
import { connectVoice, disconnectVoice } from '../voice/voiceLink'
import type { VoiceStatus } from '../voice/voiceState'
import { useRoom } from './useRoom'

/** The one way to the microphone and the voices of the room. */
export const roomVoice = {
  state: (): VoiceStatus['state'] => useRoom.getState().voice.state,
  /** Also while it is looking for its way back by itself. */
  isAlive: (): boolean => ['connected', 'reconnecting'].includes(roomVoice.state()),

  connect: connectVoice,
  disconnect: disconnectVoice,
  waitForPublishPermission,
  speakFrom,
  openMicForSeat,
  closeMicForSeat,
  stopPublishing,
  setMusicActive,
  /** What somebody else has made of our microphone. */
  toggleMute,
  /** The microphone button. */
  pressMicrophone,
  /** Of everybody else, for us alone. */
  toggleSound,
}
